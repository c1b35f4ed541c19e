import type {AppStateChange} from '@lmco/core-device';
import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {SavedSlot} from '@lmco/fmodule-change-shipping-rate';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {OrderUpdate} from '@lmco/smodule-order-polling';
import type {Product} from '@lmco/smodule-products';
import type {OrderInfoAnswer, Performer, Receipt, ReceiptsAnswer, ShipmentDetails} from './server';

/** A recommended product that can still be added to this order. */
export type RecommendedProduct = {
  readonly product: Product;
  readonly index: number;
  readonly blockId: string;
  readonly blockName: string;
};

export const msgs = m.messages({
  // Sent by the views.
  closeOrder: m.payload('void'),
  reload: m.payload('void'),
  navigateToOrderAssemblyScreen: m.payload('void'),
  pressProductCard: m.payload<{readonly product: Product}>(),
  navigateToRestShipment: m.payload('void'),
  /** Opens a map with the store where the order can be picked up. */
  openShopOnMap: m.payload('void'),
  copyShopAddress: m.payload('void'),
  viewInstructions: m.payload('void'),
  /** The customer has arrived at the store. */
  arrive: m.payload<{readonly isDriveIn: boolean}>(),
  copyShipmentNumber: m.payload('void'),
  /** The customer has moved the map to look closer. */
  courierMapTouched: m.payload('void'),
  /** `false` each time the screen comes into view. */
  updateNeedToSkipRefresh: m.payload<boolean>(),
  navigateToRefundsList: m.payload('void'),
  fastRefundPressed: m.payload('void'),
  askForHelp: m.payload('void'),
  recsAdditionalOrderProduct: m.payload<RecommendedProduct>(),
  tapShowOrderReceipts: m.payload('void'),
  reloadReceipts: m.payload('void'),
  openReceipt: m.payload<Receipt>(),
  callCourier: m.payload('void'),
  cancelOrder: m.payload('void'),
  changePhone: m.payload('void'),
  changeComment: m.payload('void'),
  requestChangeShippingRate: m.payload('void'),
  addToOrder: m.payload('void'),

  /** The pressed star, counted from 0. */
  rateOrder: m.payload<number>(),
  pressTips: m.payload<Performer>(),
  /** The tips were sent, maybe long after the customer has come back to this screen. */
  tipsSent: m.payload('void'),

  // Responses from the server.
  finishLoadingOrder: m.payload<HttpAnswer<OrderInfoAnswer>>(),
  finishLoadingShipmentDetails: m.payload<HttpAnswer<ShipmentDetails>>(),
  finishLoadingReceipts: m.payload<HttpAnswer<ReceiptsAnswer>>(),

  // Sent by the device and by other modules.
  slotStartingSoonShipmentsRead: m.payload<StoredText>(),
  orderStateChanged: m.payload<OrderUpdate>(),
  // Changes that the customer has saved on another screen. They are shown without waiting for the server.
  phoneChanged: m.payload<string>(),
  commentChanged: m.payload<string>(),
  cancelled: m.payload<unknown>(),
  hourChanged: m.payload<SavedSlot | undefined>(),
  choosePreReplacements: m.payload('void'),
  closeRiskNotice: m.payload('void'),
  preReplacementsUpdated: m.payload('void'),
  /** Most push notifications are about the progress of an order. */
  pushReceived: m.payload<unknown>(),
  adsBottomSheetSpawned: m.payload<SpawnAnswer>(),
  adsBottomSheetLoaded: m.payload('void'),
  adsTriggerViewed: m.payload('void'),

  /** Reasons to reload the order, because it changes by itself. */
  refresh: m.payload('void'),
  timePassed: m.payload('void'),
  appStateChanged: m.payload<AppStateChange>(),
});
export type Msg = MessageOf<typeof msgs>;
