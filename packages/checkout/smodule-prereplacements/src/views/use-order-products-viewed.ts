import {getAnalyticsServices} from '@lmco/smodule-analytics';
import {useEffect, useRef} from 'react';

type Viewed = {
  readonly analyticsSource?: string | undefined;
  readonly shipment?:
    | {readonly id?: string | number | undefined; readonly state?: string | undefined}
    | undefined;
  readonly retailer?: {readonly id?: string | number | undefined} | undefined;
  readonly typeDelivery?: string | undefined;
  readonly isLoading: boolean;
  readonly isPrereplacementAvailable?: boolean | undefined;
  readonly prereplacementRiskyItemsCnt?: number | undefined;
};

/**
 * Reports once that the customer sees the contents of an order, as soon as all event parameters are known.
 */
export const useOrderProductsViewed = (viewed: Viewed): void => {
  const {analyticsSource: source, shipment, retailer, typeDelivery, isLoading} = viewed;
  const isSent = useRef(false);
  const latest = useRef(viewed);
  latest.current = viewed;
  const [status, shipmentId, retailerId] = [shipment?.state, shipment?.id, retailer?.id];
  useEffect(() => {
    if (isSent.current || isLoading || !source || !status || !shipmentId || !retailerId || !typeDelivery)
      return;
    const {isPrereplacementAvailable, prereplacementRiskyItemsCnt} = latest.current;
    getAnalyticsServices().analyticsService.orderProductsViewed({
      source,
      status,
      retailerId: Number(retailerId) || 0,
      shipmentId: String(Number(shipmentId) || 0),
      typeDelivery,
      isPrereplacementAvailable,
      prereplacementRiskyItemsCnt,
    });
    isSent.current = true;
  }, [retailerId, status, shipmentId, source, typeDelivery, isLoading]);
};
