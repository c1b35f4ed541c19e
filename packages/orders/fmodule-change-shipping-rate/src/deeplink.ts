import {none} from '@lmco/core-runtime';
import type {LinkHandler} from '@lmco/smodule-root';
import {CHANGE_DELIVERY_TIME_DEEPLINK} from './ids';
import {ChangeShippingRateModule} from './module';
import {FAKE_DELIVERY_WINDOW} from './state';

/** Links are untrusted input. A number from a link must not lead a request to another endpoint. */
const SAFE_NUMBER = /^[a-z\d-]+$/i;

/** Handles links that end with ".../<order>/.../<shipment>/change_delivery_time". */
export const deeplinkHandler: LinkHandler = {
  wakeUp: (env, {data: {deeplink}}) => {
    const [, order = '', , shipment = '', kind] = deeplink.pathFragments;
    if (
      kind === CHANGE_DELIVERY_TIME_DEEPLINK &&
      env.isAuthorized &&
      SAFE_NUMBER.test(order) &&
      SAFE_NUMBER.test(shipment)
    ) {
      const module = new ChangeShippingRateModule({
        shipment: {deliveryWindow: FAKE_DELIVERY_WINDOW, number: shipment},
        hasPromoCode: false,
        date: '',
      });
      void module.handleDeeplink(order, shipment);
    }
    return none();
  },
};
