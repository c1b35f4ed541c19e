import type {Invoker, MessageOf, RemoveSubscriber} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {ProductDTO} from '@lmco/smodule-products';
import type {HorizontalProductCardProps} from './card';
import type {PrereplacementsAnswer, SelectedPrereplacement} from './server';
import type {Selection, Target} from './state';

/** Without a shipment, the request is about the order in the checkout. */
export type FetchPrereplacements = {readonly shipmentNumber?: string | undefined};

export type Opening = {
  readonly card: HorizontalProductCardProps;
  /** The screen where the customer pressed. If they have left it since, the list doesn't open. */
  readonly routeKey?: string | undefined;
  readonly target?: Target | undefined;
};

/** A substitute, and the product that it replaces. */
export type PickedPrereplacement = {
  readonly picked: SelectedPrereplacement;
  readonly card: HorizontalProductCardProps;
};

export type RemovedModalId = {
  readonly modalId: string;
  /** The message may appear again immediately if it belongs to the current shipment. */
  readonly isShownAgain: boolean;
};

export const msgs = m.messages({
  ADD_SUBSCRIBER_PREREPLACEMENTS: m.payload<Invoker<void>>(),
  REMOVE_SUBSCRIBER_PREREPLACEMENTS: m.payload<RemoveSubscriber>(),
  UPDATE_AUTHORIZATION_STATUS: m.payload<boolean>(),
  CACHE_LOADED: m.payload<StoredText>(),
  TIME_WHEN_MODAL_CAN_BE_SHOWN_CACHE_LOADED: m.payload<StoredText>(),
  PREREPLACEMENTS_MODAL_VIEWED_STATUSES_LOADED: m.payload<StoredText>(),

  fetchPrereplacements: m.payload<FetchPrereplacements>(),
  itemsReceived: m.payload<HttpAnswer<PrereplacementsAnswer, Target>>(),
  startOpenFlow: m.payload<HorizontalProductCardProps>(),
  productReceived: m.payload<HttpAnswer<ProductDTO, Opening>>(),
  startSelect: m.payload<readonly SelectedPrereplacement[]>(),
  sendSelection: m.payload<string>(),
  selectionAnswered: m.payload<HttpAnswer<object, Selection>>(),
  /** Returns to the order from any screen of this flow. */
  leaveFlow: m.payload('void'),
  openPicked: m.payload<PickedPrereplacement>(),
  removeModalId: m.payload<RemovedModalId>(),
  modalViewed: m.payload('void'),
  bannerViewed: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

// The names that other packages use.
export const makeFetchPrereplacementsMsg = msgs.fetchPrereplacements;
export const makeStartOpenPrereplacementsFlowMsg = msgs.startOpenFlow;
export const makeStartSelectPrereplacementMsg = msgs.startSelect;
export const makeAddSubscriberPrereplacementsMsg = msgs.ADD_SUBSCRIBER_PREREPLACEMENTS;
export const makeRemoveSubscriberPrereplacementsMsg = msgs.REMOVE_SUBSCRIBER_PREREPLACEMENTS;
export const makeOpenPickedPrereplacementMsg = msgs.openPicked;
export const makeRemoveIdFromModalViewedIdsMsg = (modalId: string, isShownAgain = false) =>
  msgs.removeModalId({modalId, isShownAgain});
