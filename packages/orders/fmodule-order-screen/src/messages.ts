import type {AppStateChange} from '@lmco/core-device';
import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {SavedHour} from '@lmco/fmodule-change-shipping-rate';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {OrderNews} from '@lmco/smodule-order-polling';
import type {Product} from '@lmco/smodule-products';
import type {OrderInfoAnswer, Performer, Receipt, ReceiptsAnswer, ShipmentDetails} from './server';

/** A product of the recommendations that can still go into this order. */
export type RecommendedProduct = {
  readonly product: Product;
  readonly index: number;
  readonly blockId: string;
  readonly blockName: string;
};

export const msgs = m.messages({
  // Of the views.
  closeOrder: m.payload('void'),
  reload: m.payload('void'),
  navigateToOrderAssemblyScreen: m.payload('void'),
  pressProductCard: m.payload<{readonly product: Product}>(),
  navigateToRestShipment: m.payload('void'),
  /** The way to the shop that holds the order. */
  openShopOnMap: m.payload('void'),
  copyShopAddress: m.payload('void'),
  viewInstructions: m.payload('void'),
  /** The customer is at the shop. */
  arrive: m.payload<{readonly isDriveIn: boolean}>(),
  copyShipmentNumber: m.payload('void'),
  /** The customer has moved the map to look closer. */
  courierMapTouched: m.payload('void'),
  /** False whenever the page comes into view. */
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

  /** The pressed star, from 0. */
  rateOrder: m.payload<number>(),
  pressTips: m.payload<Performer>(),
  /** They have arrived: maybe long after the customer came back. */
  tipsSent: m.payload('void'),

  // Of the service.
  finishLoadingOrder: m.payload<HttpAnswer<OrderInfoAnswer>>(),
  finishLoadingShipmentDetails: m.payload<HttpAnswer<ShipmentDetails>>(),
  finishLoadingReceipts: m.payload<HttpAnswer<ReceiptsAnswer>>(),

  // Of the device and of neighbours.
  slotStartingSoonShipmentsRead: m.payload<StoredText>(),
  orderStateChanged: m.payload<OrderNews>(),
  // What the customer has changed on a neighbour's page, and needn't wait for the service to say so.
  phoneChanged: m.payload<string>(),
  commentChanged: m.payload<string>(),
  cancelled: m.payload<unknown>(),
  hourChanged: m.payload<SavedHour | undefined>(),
  choosePreReplacements: m.payload('void'),
  closeRiskNotice: m.payload('void'),
  preReplacementsUpdated: m.payload('void'),
  /** Most tell how an order goes on. */
  pushReceived: m.payload<unknown>(),
  adsBottomSheetSpawned: m.payload<SpawnAnswer>(),
  adsBottomSheetLoaded: m.payload('void'),
  adsTriggerViewed: m.payload('void'),

  /** An order moves on by itself. */
  refresh: m.payload('void'),
  timePassed: m.payload('void'),
  appStateChanged: m.payload<AppStateChange>(),
});
export type Msg = MessageOf<typeof msgs>;
