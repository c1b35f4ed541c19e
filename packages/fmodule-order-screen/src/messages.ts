import type {AppStateChange} from '@lmco/core-device';
import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {Product} from '@lmco/smodule-products';
import type {OrderInfoAnswer, Receipt, ReceiptsAnswer, ShipmentDetails} from './server';

export const msgs = m.messages({
  // Of the views.
  closeOrder: m.payload('void'),
  reload: m.payload('void'),
  pressProductCard: m.payload<{readonly product: Product}>(),
  navigateToRestShipment: m.payload('void'),
  copyShipmentNumber: m.payload('void'),
  /** False whenever the page comes into view. */
  updateNeedToSkipRefresh: m.payload<boolean>(),
  callCourier: m.payload('void'),
  tapShowOrderReceipts: m.payload('void'),
  reloadReceipts: m.payload('void'),
  openReceipt: m.payload<Receipt>(),

  // Of the service.
  finishLoadingOrder: m.payload<HttpAnswer<OrderInfoAnswer>>(),
  finishLoadingShipmentDetails: m.payload<HttpAnswer<ShipmentDetails>>(),

  finishLoadingReceipts: m.payload<HttpAnswer<ReceiptsAnswer>>(),

  /** An order moves on by itself. */
  refresh: m.payload('void'),
  appStateChanged: m.payload<AppStateChange>(),
});
export type Msg = MessageOf<typeof msgs>;
