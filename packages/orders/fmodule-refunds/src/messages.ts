import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {Refund, RefundsAnswer} from './server';

/** A refund contains both numbers of its order. */
export type ShipmentOfRefund = Pick<Refund, 'shipmentNumber' | 'orderNumber'>;

export const msgs = m.messages({
  GO_BACK: m.payload('void'),
  REFUNDS_LOAD_MORE: m.payload('void'),
  /** Retries the page that couldn't be loaded. */
  retryLoadMore: m.payload('void'),
  REFUNDS_REFRESH: m.payload('void'),
  REFUNDS_RESTART: m.payload('void'),
  /** The customer has come back to the screen. */
  screenReopened: m.payload('void'),
  REFUND_SELECT: m.payload<Refund>(),
  NAVIGATE_TO_ORDER: m.payload<ShipmentOfRefund>(),
  COPY_SHIPMENT_NUMBER: m.payload<string>(),
  REFUNDS_LIST_VIEWABLE_ITEMS_CHANGED: m.payload<readonly Refund[]>(),
  pageReceived: m.payload<HttpAnswer<RefundsAnswer, string>>(),
});
export type Msg = MessageOf<typeof msgs>;

export const {
  GO_BACK: goBackMsg,
  REFUNDS_LOAD_MORE: loadMoreMsg,
  REFUNDS_REFRESH: refreshMsg,
  REFUNDS_RESTART: restartMsg,
  REFUND_SELECT: selectRefund,
  NAVIGATE_TO_ORDER: navigateToOrder,
  COPY_SHIPMENT_NUMBER: copyShipmentNumber,
  REFUNDS_LIST_VIEWABLE_ITEMS_CHANGED: makeRefundsListViewableItemsChangedMsg,
} = msgs;
