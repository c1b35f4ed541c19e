import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ModalContainer} from '@lmco/dsgn-sstm/views';
import {SortLine} from '@lmco/fmodule-products-filters/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {ESortKey} from '@lmco/smodule-product-facets';
import {useCallback} from 'react';
import {View} from 'react-native';
import {definitionId, MODAL_SORT_MULTI_RETAIL} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {StateType} from '../state';
import {t} from '../texts';

export {t} from '../texts';

const SORT_KEYS = Object.values(ESortKey);

type Props = BoundScreenProps<StateType, Msg, ScreenParams<typeof MODAL_SORT_MULTI_RETAIL>>;

/** Sort order of the products in each store. A press applies it at once. */
const SortModal = ({state, dispatch, navigation}: Props) => {
  const {styles} = useStyles(stylesheet);
  const close = () => navigation.goBack();
  const apply = useCallback((key: string) => dispatch(msgs.applySort({key: key as ESortKey})), [dispatch]);
  return (
    <ModalContainer
      onOverlayPress={close}
      isRoundedTopAndroid
      prefixTestID={MODAL_SORT_MULTI_RETAIL}
      modalHeader={{
        type: 'BottomSheetHeader',
        title: t('sort.title'),
        hasCloseButton: true,
        onClosePress: close,
      }}
    >
      <View style={styles.lines} role="radiogroup" aria-label={t('sort.title')}>
        {SORT_KEYS.map((key, index) => (
          <SortLine
            key={key}
            title={t(`sort.${key}`)}
            itemKey={key}
            isSelected={key === state.data.sort}
            isLast={index === SORT_KEYS.length - 1}
            onPress={apply}
          />
        ))}
      </View>
    </ModalContainer>
  );
};

/** Uses the search's instance instead of starting its own. */
export const ModalSortProductsMultiSearch = connectToRoute<undefined, StateType, Msg>(
  definitionId as never,
  SortModal,
);

const stylesheet = createStyleSheet(({paddings}) => ({
  lines: {paddingHorizontal: paddings.x8, paddingBottom: paddings.x4},
}));
