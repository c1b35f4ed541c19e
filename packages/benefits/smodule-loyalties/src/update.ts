import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeAnswerEffect, makeUpdate, next, none, notifySubscribers, pair} from '@lmco/core-runtime';
import {publicAuthApi} from '@lmco/smodule-auth';
import {endpoint, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import type {Msg} from './ids';
import {loyalties, msgs} from './ids';
import {LoyaltiesHttpSchema, LoyaltyBalanceHttpSchema} from './server';
import type {LoyaltyEvent, LoyaltySubscriber, State} from './state';
import {getEmptySubscribers, updateLoyaltiesById} from './state';

const moduleId = loyalties.id;
const requestId = loyalties.id;

/** An older request is dropped: its answer may speak of somebody else, or of the time before they joined. */
const fetchLoyalties = (): Effects => [
  publicHttpApi.abort(requestId),
  publicHttpApi.get({
    path: endpoint`loyalties`,
    schema: LoyaltiesHttpSchema,
    requestId,
    invoker: {moduleId, resultMsg: msgs.FETCH_LOYALTIES_RESPONSE.type},
  }),
];

const fetchBalance = (loyaltyId: string): Effects =>
  publicHttpApi.get({
    path: endpoint`loyalties/${{loyaltyId}}/balance`,
    schema: LoyaltyBalanceHttpSchema,
    requestId,
    extra: loyaltyId,
    invoker: {moduleId, resultMsg: msgs.FETCH_LOYALTY_BALANCE_RESPONSE.type},
  });

const tell = ({data: {subscribers}}: State, event: LoyaltyEvent): Effects =>
  notifySubscribers(subscribers[event]);

const begin = (type: 'LOADING' | 'REFETCHING', {data: {subscribers, invokers}}: State): State => ({
  type,
  data: {subscribers, invokers},
});

/** The list is there, or it is known that there will be none. */
const settle = (state: State): Update<State> =>
  pair({...state, data: {...state.data, invokers: []}} as State, [
    tell(state, 'onOlvaLoyaltyStatusChange'),
    state.data.invokers.map(invoker => makeAnswerEffect(undefined, invoker)),
  ]);

export const init = ({isAuthorized}: Env): Update<State> => {
  const data = {subscribers: getEmptySubscribers(), invokers: []};
  return pair({type: isAuthorized ? 'LOADING' : 'UNAUTHORIZED', data}, [
    publicAuthApi.subscribe(moduleId, msgs.UPDATE_AUTHORIZATION_STATUS.type),
    isAuthorized ? fetchLoyalties() : none(),
  ]);
};

export const update = makeUpdate<State, Msg, Env>({
  'smodule-loyalties/msgs/UPDATE_AUTHORIZATION_STATUS': (state, isAuthorized) => {
    const {subscribers, invokers} = state.data;
    if (!isAuthorized) {
      const [signedOut, effects] = settle({type: 'UNAUTHORIZED', data: {subscribers, invokers}});
      return pair(signedOut, [publicHttpApi.abort(requestId), effects]);
    }
    const loading = begin('LOADING', state);
    return pair(loading, [fetchLoyalties(), tell(loading, 'onOlvaLoyaltyStatusChange')]);
  },

  'smodule-loyalties/msgs/REFETCH_LOYALTIES': (state, request) => {
    const invokers = request?.invoker ? [...state.data.invokers, request.invoker] : state.data.invokers;
    const asked = {...state, data: {...state.data, invokers}} as State;
    if (state.type === 'UNAUTHORIZED') {
      return pair(
        state,
        invokers.map(invoker => makeAnswerEffect(undefined, invoker)),
      );
    }
    return pair(begin(state.type === 'LOADING' ? 'LOADING' : 'REFETCHING', asked), fetchLoyalties());
  },

  'smodule-loyalties/msgs/FETCH_LOYALTIES_RESPONSE': (state, received) => {
    const {subscribers, invokers} = state.data;
    const answer = readAnswer(received);
    return settle(
      answer.ok
        ? {type: 'LOADED', data: {subscribers, invokers, loyalties: answer.success.data}}
        : {type: 'ERROR', data: {subscribers, invokers}},
    );
  },

  'smodule-loyalties/msgs/FETCH_LOYALTY_BALANCE': (state, loyaltyId) => {
    if (state.type !== 'LOADED') return next(state);
    const loyalty = state.data.loyalties.find(known => known.loyaltyId === loyaltyId);
    if (!loyalty || loyalty.isFetchingBalance) return next(state);
    return pair(
      {
        ...state,
        data: {
          ...state.data,
          loyalties: updateLoyaltiesById(state.data.loyalties, loyaltyId, {isFetchingBalance: true}),
        },
      },
      fetchBalance(loyaltyId),
    );
  },
  // Without a new balance the former one stays: who waits for it hears that the waiting is over.
  'smodule-loyalties/msgs/FETCH_LOYALTY_BALANCE_RESPONSE': (state, received) => {
    if (state.type !== 'LOADED') return next(state);
    const answer = readAnswer(received);
    const patch = {isFetchingBalance: false, ...(answer.ok && {balance: answer.success.balance.amount})};
    const {extra} = received.ok ? received.success : received.error;
    const known: State = {
      ...state,
      data: {...state.data, loyalties: updateLoyaltiesById(state.data.loyalties, extra, patch)},
    };
    return pair(known, tell(known, 'onOlvaLoyaltyBalanceChange'));
  },

  'smodule-loyalties/msgs/SUBSCRIBE_TO_EVENT': (state, {invoker, key}) => {
    const others = state.data.subscribers[key].filter(
      ({moduleId, resultMsg}) => moduleId !== invoker.moduleId || resultMsg !== invoker.resultMsg,
    );
    return next(withSubscribers(state, key, [...others, invoker]));
  },
  'smodule-loyalties/msgs/UNSUBSCRIBE_FROM_EVENT': (state, {moduleId, key}) =>
    next(
      withSubscribers(
        state,
        key,
        state.data.subscribers[key].filter(subscriber => subscriber.moduleId !== moduleId),
      ),
    ),
});

const withSubscribers = <S extends State>(
  state: S,
  key: LoyaltyEvent,
  subscribers: readonly LoyaltySubscriber[],
): S => ({
  ...state,
  data: {...state.data, subscribers: {...state.data.subscribers, [key]: subscribers}},
});
