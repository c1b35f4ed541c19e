import type {Effects, Invoker} from '@lmco/core-runtime';
import {hereICome} from './ids';
import {makeAddSubscriberMsg, makeRemoveSubscriberMsg} from './messages';
import type {ArrivalNews, SubscriptionKind} from './state';

export const publicHereIComeApi = {
  addSubscriber: (type: SubscriptionKind, invoker: Invoker<ArrivalNews>): Effects =>
    hereICome.send(makeAddSubscriberMsg({type, invoker})),
  removeSubscriber: (type: SubscriptionKind, moduleId: string): Effects =>
    hereICome.send(makeRemoveSubscriberMsg({type, moduleId})),
};

/** Starts the service, or gives the one that runs. */
export const spawnHereIComeModule = hereICome.spawn;
