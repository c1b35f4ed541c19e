import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ModalContainer} from '@lmco/dsgn-sstm/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useCallback} from 'react';
import {View} from 'react-native';
import {MODAL_PRODUCTS_LIST_SORT} from './ids';
import type {Msg} from './messages';
import {makeApplySort, makeCloseModal} from './messages';
import {moduleDefinition} from './module';
import {SortLine} from './sort-line';
import type {State} from './state';
import {t} from './texts';

export {t} from './texts';

/** Bottom sheet with the sort orders of a list. A press applies one at once. */
export const ModalProductsListSortScreen = ({state, dispatch}: BoundScreenProps<State, Msg>) => {
  const {styles} = useStyles(stylesheet);
  const {sort, sortValue} = state.data;
  const close = useCallback(() => dispatch(makeCloseModal), [dispatch]);
  const apply = useCallback((key: string) => dispatch(makeApplySort({key})), [dispatch]);
  return (
    <ModalContainer
      onOverlayPress={close}
      isRoundedTopAndroid
      prefixTestID={MODAL_PRODUCTS_LIST_SORT}
      modalHeader={{
        type: 'BottomSheetHeader',
        title: t('modalTitle'),
        hasCloseButton: true,
        onClosePress: close,
      }}
    >
      <View style={styles.lines} role="radiogroup" aria-label={t('modalTitle')}>
        {sort.map(({key, name}, index) => (
          <SortLine
            key={key}
            title={name}
            itemKey={key}
            isSelected={key === sortValue}
            isLast={index === sort.length - 1}
            onPress={apply}
          />
        ))}
      </View>
    </ModalContainer>
  );
};

export const SortModelConnectToModel = connectToRoute(moduleDefinition, ModalProductsListSortScreen);

const stylesheet = createStyleSheet(({paddings}) => ({
  lines: {paddingHorizontal: paddings.x8, paddingBottom: paddings.x4},
}));
