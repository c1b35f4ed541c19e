import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, ModalContainer, Typography} from '@lmco/dsgn-sstm/views';
import type {OfferModalMsg} from '@lmco/fmodule-product-screen';
import {makeBuyProductPressed, makeCloseModalPressed} from '@lmco/fmodule-product-screen';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {View} from 'react-native';
import type {PaymentPart} from '../ids';
import {PRODUCT_CARD_BNPL_OFFER_DETAILS_SCREEN} from '../ids';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {t} from '../texts';
import {ProgressBar} from './progress-bar';

export {t} from '../texts';

export type OfferDetailsProps = {
  readonly paymentSchedule: readonly PaymentPart[];
  /** In roubles. */
  readonly paymentPrice: number;
  readonly dispatch: (message: OfferModalMsg) => void;
};

/** Bottom sheet with the payment schedule of a product. */
export const ProductCardBnplOfferDetailsModal = (props: OfferDetailsProps) => {
  const {paymentSchedule, paymentPrice, dispatch} = props;
  const {styles} = useStyles(stylesheet);
  const close = () => dispatch(makeCloseModalPressed());
  return (
    <ModalContainer
      onOverlayPress={close}
      isRoundedTopAndroid
      prefixTestID={PRODUCT_CARD_BNPL_OFFER_DETAILS_SCREEN}
      modalHeader={{
        type: 'BottomSheetHeader',
        title: t('title'),
        hasCloseButton: true,
        onClosePress: close,
        closeButtonAccessibilityLabel: t('accessabilityLabels.closeButton'),
      }}
    >
      <View style={styles.body}>
        <ProgressBar
          paymentPrice={paymentPrice}
          scheduleItems={paymentSchedule}
          testID={PRODUCT_CARD_BNPL_OFFER_DETAILS_SCREEN}
        />
        <Typography.BodyM style={styles.description}>{t('description')}</Typography.BodyM>
        <ButtonDefault size="xl" title={t('buyButton')} onPress={() => dispatch(makeBuyProductPressed())} />
        <Typography.BodyXs style={styles.footnote}>{t('footnote')}</Typography.BodyXs>
      </View>
    </ModalContainer>
  );
};

export const ProductCardBnplOfferDetailsModalConnected = connectToRoute(
  moduleDefinition,
  ({state, dispatch}: BoundScreenProps<ReturnType<typeof selectOffer>, OfferModalMsg>) => (
    <ProductCardBnplOfferDetailsModal {...state} dispatch={dispatch} />
  ),
  selectOffer,
);

function selectOffer({paymentSchedule, product}: State) {
  return {paymentSchedule, paymentPrice: product.price};
}

const stylesheet = createStyleSheet(({paddings, colors: {text}}) => ({
  body: {paddingHorizontal: paddings.x8, paddingBottom: paddings.x8},
  description: {marginTop: paddings.x8, marginBottom: paddings.x10, color: text.textSecondary},
  footnote: {marginTop: paddings.x6, textAlign: 'center', color: text.textTertiary},
}));
