import type {BaseModule} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {Data} from './state';

export const makeAnalyticsHandlers = (module: Pick<BaseModule, 'processFx'>) => {
  const track = (eventName: string, eventData: Readonly<Record<string, unknown>>) =>
    module.processFx([publicAnalyticsApi.trackEvent({eventName, eventData})]);
  return {
    requestToChangeDeliveryRates: (shipmentNumber: string, availableChangingDeliveryWindow: boolean): void =>
      track('Changing Order Details Delivery Time Modal Clicked', {
        shipmentNumber,
        availableChangingDeliveryWindow,
      }),
    modalClosed: (data: Data, changed: boolean): void => {
      const {shipmentNumber, shipmentCost, shippingRateId} = data.currentShippingRateInfo;
      track('Changing Order Details Delivery Time Changed', {
        shipmentNumber,
        oldDeliveryPrice: shipmentCost,
        oldWindowDeliveryId: shippingRateId,
        ...(changed && {
          newDeliveryPrice: data.selectedShippingRateTotalValue,
          newWindowDeliveryId: data.selectedShippingRateId,
        }),
      });
    },
  };
};
