/*
 * Modules that wait for a code from a text message are listed here, and each code received is
 * passed to all of them. The work with the phone is done by effects, whose results come back as
 * messages to the update. Callers use the public functions, which dispatch to one fixed instance,
 * and the invoker they give says where the answer goes.
 */
import './handlers';
import type {Env, Invoker, Update} from '@lmco/core-runtime';
import {
  defineModule,
  genModuleId,
  getSupervisor,
  makeDispatchEffect,
  makeInvokerMsg,
  makeUpdate,
  map,
  next,
  none,
  pair,
} from '@lmco/core-runtime';
import {SMS_RETRIEVER} from '../ids';
import type {Msg} from './messages';
import {
  makeAddSubscribeSMSRetriever,
  makeCreateSMSRetrieverEffect,
  makeGetHash,
  makeUnSubscribeSMSRetriever,
  msgs,
} from './messages';

/** Who waits for a code. */
export type State = {readonly subscribers: readonly Invoker<string>[]};

const moduleId = SMS_RETRIEVER;
const uniqId = 'smodule';
export const instanceModuleId = genModuleId<Msg, State>(moduleId, uniqId);

const init = (): Update<State> => pair({subscribers: []}, makeCreateSMSRetrieverEffect(msgs.READY.type));

const update = makeUpdate<State, Msg, Env>({
  // Nothing depends on this in the state: subscriptions are taken before it as well.
  READY: state => next(state),

  // The invoker travels with the effect and comes back beside the hash, so requests made at the
  // same time can't be mixed up and the state needn't remember them.
  GET_HASH: (state, invoker) =>
    pair(state, map(makeGetHash(msgs.HASH_RECEIVED.type as never), msgs.HASH_RECEIVED.type, invoker)),

  HASH_RECEIVED: (state, {static: invoker, subMsg}) =>
    pair(state, makeDispatchEffect(makeInvokerMsg(subMsg.data, invoker), invoker.moduleId)),

  // One entry for each module: subscribing again replaces the earlier invoker, so a code isn't
  // sent twice to the same module.
  ADD_SUBSCRIBE: ({subscribers}, subscriber) => {
    const others = subscribers.filter(({moduleId: id}) => id !== subscriber.moduleId);
    // Each subscription begins to listen anew: the phone listens for one message, and for five minutes at most.
    return pair(
      {subscribers: [...others, subscriber]},
      makeAddSubscribeSMSRetriever(msgs.GET_DATA_FROM_SUBSCRIBER.type),
    );
  },

  REMOVE_SUBSCRIBE: (state, {moduleId: id}) => {
    const subscribers = state.subscribers.filter(subscriber => subscriber.moduleId !== id);
    // Listening stops only when this removal empties the list. With A and B subscribed, removing A
    // stops nothing and removing B does; removing B once more finds the list empty already and
    // sends no second stop.
    const isLast = subscribers.length === 0 && state.subscribers.length > 0;
    return pair({subscribers}, isLast ? makeUnSubscribeSMSRetriever() : none());
  },

  // Subscribers stay in the list after a code, until they remove themselves.
  GET_DATA_FROM_SUBSCRIBER: (state, {msg}) =>
    pair(
      state,
      state.subscribers.map(subscriber =>
        makeDispatchEffect(makeInvokerMsg(msg, subscriber), subscriber.moduleId),
      ),
    ),
});

export const moduleDefinition = defineModule<State, Msg, Env>({id: moduleId, uniqId, init, update});

export const publicSmsRetrieverApi = {
  /** The hash by which the phone knows which messages are for the app; none where it doesn't read them. */
  getHash: (invoker: Invoker<string | null>) => makeDispatchEffect(msgs.GET_HASH(invoker), instanceModuleId),
  /** Has the code of the next message sent to the module. */
  addSubscriber: (invoker: Invoker<string>) =>
    makeDispatchEffect(msgs.ADD_SUBSCRIBE(invoker), instanceModuleId),
  removeSubscriber: (subscriber: {readonly moduleId: string}) =>
    makeDispatchEffect(msgs.REMOVE_SUBSCRIBE(subscriber), instanceModuleId),
};

export const spawnSMSRetriever = () => getSupervisor().spawn(moduleDefinition);

export const makeSpanSmsRetriever = () => ({
  id: moduleId,
  // Resolves as soon as the spawn returns, without waiting for READY.
  run: (resolve: () => void): void => {
    spawnSMSRetriever();
    resolve();
  },
});
