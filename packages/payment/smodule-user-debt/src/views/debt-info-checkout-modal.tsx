import type {BoundProps} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, ModalContainer, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {CHECKOUT_MODAL_HEIGHT} from '../constants';
import {DEBT_INFO_CHECKOUT_MODAL} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {State} from '../state';
import {t} from '../texts';
import {connectView} from './connect-view';

export {t} from '../texts';

const DebtInfo = ({state, dispatch}: BoundProps<State, Msg>) => {
  const {styles} = useStyles(stylesheet);
  const close = () => dispatch(msgs.backPressed());
  return (
    <ModalContainer
      onOverlayPress={close}
      isRoundedTopAndroid
      prefixTestID={DEBT_INFO_CHECKOUT_MODAL}
      modalHeader={{type: 'BottomSheetHeader', title: t('checkout.title')}}
    >
      <View style={styles.body}>
        <Typography.BodyM>{t('checkout.about', {sum: state.debtAmount})}</Typography.BodyM>
        <ButtonDefault
          size="l"
          buttonStyle="secondary"
          title={t('checkout.understood')}
          onPress={close}
          prefixTestID={DEBT_INFO_CHECKOUT_MODAL}
        />
      </View>
    </ModalContainer>
  );
};

/** Explains why this order costs more than its goods. */
export const DebtInfoCheckoutModal = connectView(DebtInfo);

const stylesheet = createStyleSheet(({paddings}) => ({
  body: {
    justifyContent: 'space-between',
    gap: paddings.x8,
    minHeight: CHECKOUT_MODAL_HEIGHT - HEADER_HEIGHT,
    padding: paddings.x8,
    paddingTop: paddings.x2,
  },
}));

/** The height of the bottom sheet's header. */
const HEADER_HEIGHT = 64;
