import type {AppStateChange} from '@lmco/core-device';
import type {Invoker, MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {InternetStatus} from '@lmco/smodule-net-info';
import type {SavedConditions, ShippingMethod, StoreTermsSubscriber, TermsAnswer} from './types';

export type Refresh = {
  readonly storeId: number;
  /** Sends a request even if the known terms are fresh. */
  readonly force?: boolean | undefined;
  readonly invoker?: Invoker<TermsAnswer> | undefined;
};

/**
 * Store, delivery method and cart amount of a request. The response is stored for these, even if the cart has
 * changed since.
 */
export type TermsRequestInfo = {
  readonly id: string;
  readonly storeId: number;
  readonly shippingMethod: ShippingMethod;
  readonly cartTotal: number;
};

type StorePayload = {readonly storeId: number | string};

export const msgs = m.messages({
  cartUpdated: m.payload('void'),
  orderUpdated: m.payload<unknown>(),
  cartItemsReceived: m.payload<{readonly storeId: number}>(),
  lineItemsReceived: m.payload<StorePayload>(),
  deleteShipmentReceived: m.payload<StorePayload>(),
  internetStatusChanged: m.payload<InternetStatus>(),
  appStateChanged: m.payload<AppStateChange>(),
  minutePassed: m.payload('void'),
  subscribeStore: m.payload<StoreTermsSubscriber>(),
  unsubscribeStore: m.payload<{readonly moduleID: string}>(),
  subscriberError: m.payload<{readonly moduleID: string}>(),
  setStoreConditions: m.payload<readonly SavedConditions[]>(),
  refreshStoreConditions: m.payload<Refresh>(),
  refreshStoreConditionsResult: m.payload<HttpAnswer<unknown, TermsRequestInfo>>(),
});
export type Msg = MessageOf<typeof msgs>;
