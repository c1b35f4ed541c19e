import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, ModalContainer} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {ScrollView, View} from 'react-native';
import {t} from '../../texts';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {SelectedState} from '../state';
import {getSelectedState} from '../state';
import {AppliedCode} from './applied';
import {CodeInput} from './entry';
import {OtherCodes} from './offered';

export {t} from '../../texts';

type Props = Pick<BoundScreenProps<SelectedState, Msg>, 'state' | 'dispatch'>;

const Promocodes = ({state, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  useScreenNameAnnounce(t('title'));
  const {appliedPromoCode, formId} = state;
  const close = () => dispatch(msgs.backPressed());
  return (
    <ModalContainer
      onOverlayPress={close}
      isRoundedTopAndroid
      prefixTestID="ModalPromocodes"
      modalHeader={{
        type: 'BottomSheetHeader',
        title: t('title'),
        hasCloseButton: true,
        onClosePress: close,
      }}
    >
      <ScrollView style={styles.scroll} contentContainerStyle={styles.body}>
        {appliedPromoCode === null ? (
          formId === null ? null : (
            <CodeInput formId={formId} state={state} dispatch={dispatch} />
          )
        ) : (
          <AppliedCode code={appliedPromoCode} state={state} dispatch={dispatch} />
        )}
        <OtherCodes state={state} dispatch={dispatch} />
        {appliedPromoCode === null ? null : (
          <View style={styles.done}>
            <ButtonDefault
              size="xl"
              title={{text: t('done'), style: 'semibold'}}
              onPress={close}
              prefixTestID="PromocodeDone"
            />
          </View>
        )}
      </ScrollView>
    </ModalContainer>
  );
};

/** The bottom sheet at checkout in which the customer types, chooses or cancels a promo code. */
export const PromocodesModal = connectToRoute(moduleDefinition, Promocodes, getSelectedState);

const stylesheet = createStyleSheet(({paddings}) => ({
  scroll: {flexGrow: 0},
  body: {gap: paddings.x10, paddingTop: paddings.x2, paddingBottom: paddings.x8},
  done: {paddingHorizontal: paddings.x8},
}));
