import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, ButtonRound} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import type {ScheduleItem} from '../../state';
import {t} from '../../texts';
import {PaymentScheduleProgress} from '../schedule/payment-schedule-progress';
import {InstallmentHeader} from './installment-header';

type PlaceOrderBannerProps = {
  /** The checkout is on its way. */
  readonly isOrderLoading: boolean;
  readonly cartInstanceId: string;
  readonly schedule: readonly ScheduleItem[];
  readonly onInfoButtonPress: () => void;
  readonly onBannerButtonPress: () => void;
};

/** When how much would be paid, and the way to the checkout. */
export const CartPaymentSchedulePlaceOrderBanner = (props: PlaceOrderBannerProps) => {
  const {isOrderLoading, cartInstanceId, schedule, onInfoButtonPress, onBannerButtonPress} = props;
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.panel}>
      <InstallmentHeader title={t('paymentInInstallments')} hasBigInstallmentIcon={false}>
        <ButtonRound
          icon={IconNames.notificationInfo16}
          size="s"
          accessibilityLabel={t('accessibility.infoButton')}
          onPress={onInfoButtonPress}
        />
      </InstallmentHeader>
      <PaymentScheduleProgress schedule={schedule} progressBarSize="m" testID={cartInstanceId} />
      <ButtonDefault
        title={t('toCheckout')}
        // The cart's own button is the next step.
        buttonStyle="secondary"
        isLoading={isOrderLoading}
        onPress={onBannerButtonPress}
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings, roundings, colors}) => ({
  panel: {
    gap: paddings.x8,
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.background.backgroundPrimary,
  },
}));
