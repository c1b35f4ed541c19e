import {PageBlock} from '@lmco/dsgn-sstm/views';
import {
  AdditionalOrderComponent,
  AdditionalOrderRecommendationCarouselV2,
} from '@lmco/fmodule-additional-order-product/views';
import {OrderLoyaltyAccrualsInfo} from '@lmco/fmodule-olva-loyalty-accruals/views';
import {OrderRateBlock} from '@lmco/fmodule-order-widgets/views';
import {PLRetailerOrderAccruals} from '@lmco/fmodule-pl-retailer-accruals/views';
import {DelayedAccrualBanner} from '@lmco/fmodule-promotion-banners/views';
import {OrderRepeatSource} from '@lmco/smodule-analytics';
import {TurnOnNotificationsBannerComponent} from '@lmco/smodule-push-onboarding/views';
import {type ReactElement, useEffect, useMemo, useState} from 'react';
import type {RecommendedProduct} from '../messages';
import {getStoreId} from '../rules';
import type {KnownOrder, KnownShipment} from '../state';
import {t} from '../texts';

/**
 * Returns `true` after the first render. React may start that render several times, and each one would spawn
 * a module.
 */
const useHasRendered = () => {
  const [hasRendered, setDrawn] = useState(false);
  useEffect(() => setDrawn(true), []);
  return hasRendered;
};

type RateProps = {
  readonly order: KnownOrder;
  readonly shipment: KnownShipment;
  readonly onRate: (rate: number) => void;
};

export const Rate = ({order, shipment, onRate}: RateProps) => (
  <OrderRateBlock
    shipmentNumber={shipment.number ?? ''}
    orderNumber={order.number ?? ''}
    source={OrderRepeatSource.OrderInfo}
    onPress={({rate}) => onRate(rate)}
  />
);

const wrapInBlock = (row: ReactElement) => <PageBlock>{row}</PageBlock>;

/**
 * Bonuses that the order brings or would bring. The `key` reloads them when products are added, because those
 * bring more.
 */
export const Accruals = ({order, shipment}: Omit<RateProps, 'onRate'>) => {
  const hasRendered = useHasRendered();
  if (!hasRendered || !order.number) return null;
  return (
    <>
      <OrderLoyaltyAccrualsInfo key={`${shipment.state} ${shipment.total}`} orderNumber={order.number} />
      {shipment.number ? (
        <DelayedAccrualBanner shipmentNumber={shipment.number} shipmentTotal={shipment.total ?? 0} />
      ) : null}
      {shipment.retailer ? (
        <PLRetailerOrderAccruals
          retailerSlug={shipment.retailer.slug}
          shipmentTotal={shipment.total ?? 0}
          orderNumber={order.number}
          source="orderScreen"
          renderAround={wrapInBlock}
        />
      ) : null}
    </>
  );
};

type RecsProps = {
  readonly order: KnownOrder;
  readonly shipment: KnownShipment;
  readonly onAdd: (recommended: RecommendedProduct) => void;
};

/** For customers who would miss the progress of the order because notifications are off. */
export const Notifications = () => (useHasRendered() ? <TurnOnNotificationsBannerComponent /> : null);

/** Products that can still be added to the order. */
export const GoodsToAdd = ({order, shipment, onAdd}: RecsProps) => {
  const {number} = shipment;
  const storeId = getStoreId(shipment);
  const orderNumber = order.number;
  const additionalOrder = useMemo(
    () => (number && orderNumber ? {number, orderNumber, storeId} : undefined),
    [number, orderNumber, storeId],
  );
  const hasRendered = useHasRendered();
  // Orders from restaurants have no `merge`, because their customers don't expect to add products.
  if (!hasRendered || !shipment.merge) return null;
  return shipment.merge.possible ? (
    <AdditionalOrderRecommendationCarouselV2
      additionalOrderData={additionalOrder}
      onPressRecsAdditionalOrderProduct={onAdd}
      cardTestID="OrderGoodsToAdd"
      testID="OrderRecommendations"
    />
  ) : (
    <AdditionalOrderComponent
      active={false}
      status={t('noMoreGoods')}
      paddingHorizontal={0}
      testID="OrderTakesNoGoods"
    />
  );
};
