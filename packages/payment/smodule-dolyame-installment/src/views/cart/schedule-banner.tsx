import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';
import type {ScheduleItem} from '../../state';
import {CartPaymentSchedulePlaceOrderBanner} from './place-order-banner';
import type {BannerPress} from './small-banner';
import {CartPaymentSmallBanner} from './small-banner';

export const CartPaymentBannerWithShimmer = ({
  showShimmer,
  children,
}: PropsWithChildren<{readonly showShimmer: boolean}>) => (
  <View>
    {children}
    {showShimmer ? <Skeleton padding={0} borderRadius={ROUNDING} /> : null}
  </View>
);

export const CartPaymentScheduleBannerSkeleton = () => (
  <View style={{height: 180}}>
    <Skeleton padding={0} borderRadius={ROUNDING}>
      <Rectangle width="100%" height="100%" borderRadius={ROUNDING} />
    </Skeleton>
  </View>
);

const ROUNDING = 20;

export type CartPaymentScheduleBannerProps = {
  readonly isLoading: boolean;
  readonly isOrderLoading: boolean;
  /** The sums are counted anew. */
  readonly showShimmer: boolean;
  readonly isBNPLAvailable: boolean;
  readonly cartInstanceId: string;
  readonly schedule: readonly ScheduleItem[];
  /** Roubles from and up to which orders can be paid in parts. */
  readonly minPrice: number;
  readonly maxPrice: number;
  readonly onBNPLModalOpen: (params?: BannerPress) => void;
  readonly onNavigateToCheckout: () => void;
};

/** In which parts the cart can be paid; where it can't be, which orders can. */
export const CartPaymentScheduleBanner = (props: CartPaymentScheduleBannerProps) => {
  const {isLoading, isBNPLAvailable, onBNPLModalOpen} = props;
  if (isLoading) return <CartPaymentScheduleBannerSkeleton />;
  if (!isBNPLAvailable)
    return (
      <CartPaymentSmallBanner
        minPrice={props.minPrice}
        maxPrice={props.maxPrice}
        onBannerPress={onBNPLModalOpen}
      />
    );
  return (
    <CartPaymentBannerWithShimmer showShimmer={props.showShimmer}>
      <CartPaymentSchedulePlaceOrderBanner
        isOrderLoading={props.isOrderLoading}
        cartInstanceId={props.cartInstanceId}
        schedule={props.schedule}
        onInfoButtonPress={() => onBNPLModalOpen()}
        onBannerButtonPress={props.onNavigateToCheckout}
      />
    </CartPaymentBannerWithShimmer>
  );
};
