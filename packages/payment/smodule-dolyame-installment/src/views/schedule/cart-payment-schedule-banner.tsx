import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, Icon, PressArea, Rectangle, RefreshShimmer, Skeleton} from '@lmco/dsgn-sstm/views';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';
import type {InfoParams} from '../../ids';
import type {ScheduleItem} from '../../state';
import {t} from '../../texts';
import {CartPaymentSmallBanner} from './cart-payment-small-banner';
import {InstallmentHeader} from './installment-header';
import {PaymentScheduleProgress} from './payment-schedule-progress';

const ICON = 16;

type PlaceOrderBannerProps = {
  readonly title: string;
  readonly schedule: readonly ScheduleItem[];
  /** The way to the checkout has begun. */
  readonly isOrderLoading: boolean;
  readonly isOrderRefused: boolean;
  readonly onInfoButtonPress: () => void;
  readonly onBannerButtonPress: () => void;
};

export const CartPaymentSchedulePlaceOrderBanner = (props: PlaceOrderBannerProps) => {
  const {title, schedule, isOrderLoading, isOrderRefused, onInfoButtonPress, onBannerButtonPress} = props;
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.banner}>
      <InstallmentHeader title={title}>
        <PressArea aria-label={t('accessibility.infoButton')} drawnHeight={ICON} onPress={onInfoButtonPress}>
          <Icon name={IconNames.notificationInfo16} size={ICON} color={theme.colors.text.textTertiary} />
        </PressArea>
      </InstallmentHeader>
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

/** The light says that the parts are being counted anew. */
export const CartPaymentBannerWithShimmer = ({
  showShimmer,
  children,
}: PropsWithChildren<{readonly showShimmer: boolean}>) => (
  <View>
    {children}
    {showShimmer ? <RefreshShimmer /> : null}
  </View>
);

export const CartPaymentScheduleBannerSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.skeleton}>
      <Skeleton padding={0} borderRadius={ROUNDING}>
        <Rectangle width="100%" height="100%" borderRadius={ROUNDING} />
      </Skeleton>
    </View>
  );
};

const ROUNDING = 20;

export type CartPaymentScheduleBannerProps = Pick<
  PlaceOrderBannerProps,
  'title' | 'schedule' | 'isOrderLoading' | 'isOrderRefused'
> & {
  readonly isLoading: boolean;
  readonly showShimmer: boolean;
  /** Whether this very order can be paid in parts. */
  readonly isBNPLAvailable: boolean;
  readonly onBNPLModalOpen: (params: InfoParams) => void;
  readonly onNavigateToCheckout: () => void;
};

/** When how much of the cart would be paid, or from which sum on that is possible. */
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
  skeleton: {flex: 1},
}));
