import type {Effects} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {CurrentOrder} from '@lmco/smodule-current-order';

export type MethodChange = {
  readonly fromDeliveryMethod: string | undefined;
  readonly source: string;
  readonly fromStoreId: number | undefined;
  readonly toStoreId?: number | undefined;
  readonly shipmentId?: number | undefined;
  readonly retailerVertical?: string | undefined;
};

/** Reports that the delivery method of an order has changed. */
export const getAnalyticEffect = (order: CurrentOrder | undefined, change: MethodChange): Effects => {
  if (!order) return none();
  const {fromDeliveryMethod, source, fromStoreId, shipmentId, retailerVertical = 'grocery'} = change;
  const toDeliveryMethod = order.shippingMethodKind;
  const toStoreId =
    change.toStoreId ??
    order.shipments.find(({id}) => id === shipmentId)?.storeId ??
    order.shipments[0]?.storeId;
  // Products that the customer scans in the store are neither delivered nor collected.
  if (toDeliveryMethod === 'scan_pay_go' || !fromStoreId || !toStoreId || !toDeliveryMethod) return none();
  return publicAnalyticsApi.trackEvent({
    eventName: 'Delivery Method Change Clicked',
    eventData: {source, fromStoreId, toStoreId, fromDeliveryMethod, toDeliveryMethod, retailerVertical},
  });
};
