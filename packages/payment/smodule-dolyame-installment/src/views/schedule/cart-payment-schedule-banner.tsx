import {createStyleSheet, EPaddings, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, RefreshShimmer} from '@lmco/dsgn-sstm/views';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';
import type {InfoParams} from '../../ids';
import type {ScheduleItem} from '../../state';
import {t} from '../../texts';
import {InstallmentCartBlock} from '../installment-cart-block';
import {InstallmentSkeleton} from '../installment-skeleton';
import {CartPaymentSmallBanner} from './cart-payment-small-banner';
import {InstallmentHeader} from './installment-header';
import {PaymentScheduleProgress} from './payment-schedule-progress';

type PlaceOrderBannerProps = {
  readonly title: string;
  readonly schedule: readonly ScheduleItem[];
  /** The checkout is being opened. */
  readonly isOrderLoading: boolean;
  readonly isOrderRefused: boolean;
  readonly onInfoButtonPress: () => void;
  readonly onBannerButtonPress: () => void;
};

export const CartPaymentSchedulePlaceOrderBanner = (props: PlaceOrderBannerProps) => {
  const {title, schedule, isOrderLoading, isOrderRefused, onInfoButtonPress, onBannerButtonPress} = props;
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.banner}>
      <InstallmentCartBlock title={title} onInfoPress={onInfoButtonPress} />
      <PaymentScheduleProgress schedule={schedule} progressBarSize="s" testID="Cart" />
      <View style={styles.button}>
        <ButtonDefault
          size="s"
          buttonStyle="secondary"
          title={t('chooseAtCheckout')}
          isLoading={isOrderLoading}
          isDisabled={isOrderRefused}
          onPress={onBannerButtonPress}
        />
      </View>
    </View>
  );
};

/** The shimmer says that the instalments are being recalculated. */
export const CartPaymentBannerWithShimmer = ({
  showShimmer,
  children,
}: PropsWithChildren<{readonly showShimmer: boolean}>) => (
  <View>
    {children}
    {showShimmer ? <RefreshShimmer /> : null}
  </View>
);

export const CartPaymentScheduleBannerSkeleton = () => (
  <View>
    <InstallmentHeader title={t('cartBlock.title')} />
    <InstallmentSkeleton marginTop={EPaddings.x6} />
  </View>
);

export type CartPaymentScheduleBannerProps = Pick<
  PlaceOrderBannerProps,
  'title' | 'schedule' | 'isOrderLoading' | 'isOrderRefused'
> & {
  readonly isLoading: boolean;
  readonly showShimmer: boolean;
  /** Whether this order can be paid in instalments. */
  readonly isBNPLAvailable: boolean;
  readonly onBNPLModalOpen: (params: InfoParams) => void;
  readonly onNavigateToCheckout: () => void;
};

/** The dates and amounts of the instalments for the cart, or the price from which they are available. */
export const CartPaymentScheduleBanner = (props: CartPaymentScheduleBannerProps) => {
  const {isLoading, showShimmer, isBNPLAvailable, onBNPLModalOpen, onNavigateToCheckout, ...shown} = props;
  if (isLoading) return <CartPaymentScheduleBannerSkeleton />;
  if (!isBNPLAvailable) return <CartPaymentSmallBanner title={shown.title} onBannerPress={onBNPLModalOpen} />;
  return (
    <CartPaymentBannerWithShimmer showShimmer={showShimmer}>
      <CartPaymentSchedulePlaceOrderBanner
        {...shown}
        onInfoButtonPress={() => onBNPLModalOpen({isOrdering: false, fromButton: 'i'})}
        onBannerButtonPress={onNavigateToCheckout}
      />
    </CartPaymentBannerWithShimmer>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  banner: {gap: paddings.x6},
  button: {alignItems: 'flex-start'},
}));
