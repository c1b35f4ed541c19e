import type {Effects, Invoker} from '@lmco/core-runtime';
import {waitUntil} from '@lmco/core-runtime';
import type {HorizontalProductCardProps} from './card';
import {prereplacements} from './ids';
import type {FetchPrereplacements, Msg, PickedPrereplacement} from './messages';
import {makeRemoveIdFromModalViewedIdsMsg, msgs} from './messages';
import type {SelectedPrereplacement} from './server';
import type {State} from './state';

/** Whoever speaks first also brings the module. */
const send = (message: Msg): Effects => [prereplacements.start(), prereplacements.send(message)];

export const publicPrereplacementsApi = {
  spawn: prereplacements.start,
  /** Asks which goods may run out: those of a shipment, or of the order that is being put together. */
  makeFetchPrereplacements: (asked: FetchPrereplacements = {}): Effects =>
    send(msgs.fetchPrereplacements(asked)),
  /** Shows what could come in place of something. */
  makeOpenPrereplacementsFlow: (card: HorizontalProductCardProps): Effects => send(msgs.startOpenFlow(card)),
  /** The whole new choice for the product that is being replaced; an empty one takes it back. */
  makeSelectPrereplacement: (selected: readonly SelectedPrereplacement[]): Effects =>
    send(msgs.startSelect(selected)),
  /** Tells of each change; whoever hears of it reads the state anew. */
  makeSubscribePrereplacements: (invoker: Invoker<void>): Effects =>
    send(msgs.ADD_SUBSCRIBER_PREREPLACEMENTS(invoker)),
  makeRemoveSubscribePrereplacements: (invoker: {readonly moduleId: string}): Effects =>
    prereplacements.send(msgs.REMOVE_SUBSCRIBER_PREREPLACEMENTS(invoker)),
  makeOpenPickedPrereplacement: (picked: PickedPrereplacement): Effects => send(msgs.openPicked(picked)),
  /** The customer has seen the notice that something may run out. */
  makeModalViewed: (): Effects => send(msgs.modalViewed()),
  /** The customer has read what choosing beforehand is for. */
  makeBannerViewed: (): Effects => send(msgs.bannerViewed()),
  makeRemoveIdFromModalViewedIdsMsg: (modalId: string, isShownAgain = false): Effects =>
    send(makeRemoveIdFromModalViewedIdsMsg(modalId, isShownAgain)),
};

/** Starts the service, or gives the one that runs. */
export const spawnOrGetSModulePrereplacements = prereplacements.spawn;

/** For code outside of updates. */
export const deprecatedPrereplacementsPublicApi = {
  /** What is known once the service has answered, or hasn't. */
  fetchPrereplacements: async (asked: FetchPrereplacements = {}): Promise<State> => {
    const [, handle] = await spawnOrGetSModulePrereplacements();
    // At once, so that the state from before isn't taken for the answer.
    handle.syncDispatch(msgs.fetchPrereplacements(asked));
    return waitUntil(handle, ({isLoadingPrereplacementsData}) => !isLoadingPrereplacementsData);
  },
  selectPrereplacement: async (selected: readonly SelectedPrereplacement[]): Promise<void> => {
    const [, handle] = await spawnOrGetSModulePrereplacements();
    handle.dispatch(msgs.startSelect(selected));
  },
};
