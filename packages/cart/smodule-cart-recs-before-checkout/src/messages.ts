import type {Invoker, MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {e, m} from '@lmco/core-runtime';
import type {RecommendationsAllState} from '@lmco/fmodule-recommendations-all';

/** What is about to be ordered. */
export type OfferSubject = {
  readonly clusterId: string;
  readonly storeId: number;
  readonly skus: readonly string[];
};

export type OfferAnswer = {
  readonly clusterId: string;
  /** The customer goes on to the checkout, or has gone back to the cart. */
  readonly isGoingOn: boolean;
  /** The cart isn't what it was when the question was asked. */
  readonly hasChanged: boolean;
};

export type OfferQuestion = {
  readonly clusterId: string;
  /** Is answered once: after the sheet, or very soon where there is nothing to offer. */
  readonly invoker: Invoker<OfferAnswer>;
};

/** Goods of which the cart may hold other packs now. */
export type ItemSelectors = readonly unknown[];

export const msgs = m.messages({
  /** The way to the checkout begins: while the cart is written, recommendations may come. */
  prepare: m.payload<OfferSubject>(),
  /** The cart has shown goods to add on a shelf of its own. */
  shelfSeen: m.payload<{readonly clusterId: string}>(),
  openModal: m.payload<OfferQuestion>(),
  waitedEnough: m.payload<{readonly clusterId: string}>(),
  /** Without a choice: by a press beside the sheet, a swipe or "back". */
  modalClosed: m.payload('void'),
  /** Goes on to the checkout. */
  actionButtonPressed: m.payload('void'),
  /** Its code has come. */
  sheetBrought: m.payload('void'),
  recsSpawned: m.payload<SpawnAnswer>(),
  recsLoaded: m.payload<RecommendationsAllState>(),
  beforeLineItemsReceived: m.payload<{readonly itemSelectors: ItemSelectors}>(),
});
export type Msg = MessageOf<typeof msgs>;

export const cartEffectMsgs = e.effects(
  {
    /** Tells of every change of packs, by a message of this type. */
    subscribeToItemsChangedEvent: e.payload<{readonly msgType: string}>(),
    unsubscribe: e.payload('void'),
    /** Fetches the sheet's code: without it nothing may open. */
    bringSheet: e.payload<{readonly resultMsg: string}>(),
  },
  'smodule-cart-recs-before-checkout/effects',
);
