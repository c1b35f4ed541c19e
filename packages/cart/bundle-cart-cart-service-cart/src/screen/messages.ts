import type {DeletionParams} from '@lmco/cart-service';
import type {MessageOf} from '@lmco/core-runtime';
import {e, m} from '@lmco/core-runtime';
import type {ProceedResult} from '@lmco/smodule-cart-auth-coordinator';
import type {OfferAnswer} from '@lmco/smodule-cart-recs-before-checkout';
import type {PickupAnswer} from '@lmco/smodule-pickup-user-checker';
import type {RegisteredTab} from './state';

/** Whether what the customer pressed last has reached the service. */
export type WritesEnded = {readonly ok: boolean; readonly startedAt: number};
export type Synced = {
  readonly ok: boolean;
  /** Nobody has begun a cart yet. */
  readonly hasNoCart?: boolean;
};

export type ClusterDeleted = {readonly ok: boolean; readonly analyticParams?: DeletionParams};

export const msgs = m.messages({
  // News of the cart: of the current order's while the cart service is off.
  updateOrder: m.payload<unknown>(),
  updateCart: m.payload('void'),
  /** Something is done to the cart, or no longer. The goods are the same. */
  cartBusyChanged: m.payload('void'),
  /** The service has everything that was changed. */
  cartWritten: m.payload('void'),
  cartSynced: m.payload<Synced>(),
  authStateChanged: m.payload<boolean>(),

  // Tabs.
  /** The goods of a tab go another way, and with them its customer to that part of the cart. */
  goodsMoved: m.payload<{readonly storeId: number}>(),
  changeSelectedTabIndex: m.payload<number>(),
  registerTab: m.payload<RegisteredTab>(),
  unregisterTab: m.payload<RegisteredTab>(),
  updateBottomNotificationMargin: m.payload<{readonly clusterId: string; readonly margin: number}>(),

  /** Takes a store's part out of the cart. */
  deleteCluster: m.payload<{readonly clusterId: string}>(),
  clusterDeleted: m.payload<ClusterDeleted>(),

  // The way to the checkout, in this order.
  beforeBeforePlaceShipment: m.payload('void'),
  writesEnded: m.payload<WritesEnded>(),
  beforePlaceShipment: m.payload('void'),
  pickupAnswered: m.payload<PickupAnswer>(),
  placeShipment: m.payload('void'),
  offerEnded: m.payload<OfferAnswer>(),
  afterPlaceShipment: m.payload('void'),
  endPlaceShipmentProcessing: m.payload<ProceedResult>(),

  // Ways out.
  closeCart: m.payload('void'),
  navigateToStoreScreen: m.payload('void'),
  navigateToCatalog: m.payload('void'),

  setScreenFocused: m.payload<boolean>(),
  trackCartViewed: m.payload('void'),
  /** After a failure that left nothing to show. */
  retry: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

type Answered = {readonly resultMsg: string};

export const effectMsgs = e.effects(
  {
    /** Tells of every change of the cart, and when it begins and ceases to be busy, by messages of these types. */
    subscribeToCart: e.payload<{readonly changed: string; readonly busyChanged: string}>(),
    subscribeToWrites: e.payload<Answered>(),
    /** What the page shows already is drawn first. A shared answer may be on its way already. */
    syncCart: e.payload<Answered & {readonly isShown: boolean; readonly isShared: boolean}>(),
    deleteCluster: e.payload<Answered & {readonly clusterId: string}>(),
    /** Has everything written that waits for its moment, and then may read the cart as the service has it. */
    finishWrites: e.payload<Answered & Pick<WritesEnded, 'startedAt'> & {readonly isReadAgain: boolean}>(),
  },
  'cart_screen_v3',
);
