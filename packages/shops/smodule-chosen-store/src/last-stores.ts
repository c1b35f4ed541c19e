import type {Effects, Env, Handlers} from '@lmco/core-runtime';
import {makeDelayedDispatchEffect, none, pair, stringifyJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {isAddressOfPreviousCustomer} from '@lmco/smodule-current-order';
import {LAST_STORES_KEY} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';
import {notifyOfChanges, notifySubscribers} from './subscribers';

const StoredStoresSchema = z.record(
  z.string(),
  z.object({
    id: z.string(),
    serverId: z.number(),
    retailerId: z.string(),
    vertical: z.string(),
    retailer: z.object({id: z.string(), serverId: z.number(), name: z.string(), slug: z.string()}),
  }),
);

const parseStoredStores = (item: string | null): State['lastChosenStores'] => {
  const stored = z.readJSON(StoredStoresSchema, item);
  return (stored ?? {}) as State['lastChosenStores'];
};

export const loadLastStores = (): Effects =>
  makeGetItemEffect({key: LAST_STORES_KEY, resultMsgType: msgs.INIT_LAST_CHOSEN_STORES.type});

const store = (stores: State['lastChosenStores'], env: Env): Effects =>
  isAddressOfPreviousCustomer(env)
    ? none()
    : makeSetItemEffect({key: LAST_STORES_KEY, item: stringifyJSON(stores)});

const SAVE_TIMER = 'smodule-chosen-store/last';
/** Delays saving until the store's screen has opened. */
const SAVE_DELAY_MS = 500;

export const scheduleSavingLastStores = ({id}: Env): Effects =>
  makeDelayedDispatchEffect<Msg>(msgs.saveLastStores(), id, {timeMs: SAVE_DELAY_MS, id: SAVE_TIMER});

export const lastStoresHandlers = {
  INIT_LAST_CHOSEN_STORES: (state, {item}, env) => {
    // Stores that were chosen in the meantime are newer.
    const lastChosenStores = {...parseStoredStores(item), ...state.lastChosenStores};
    return pair({...state, lastChosenStores}, [
      notifySubscribers(state.subscribers.lastStores),
      Object.keys(state.lastChosenStores).length > 0 ? store(lastChosenStores, env) : none(),
    ]);
  },

  saveLastStores: (state, _, env) => pair(state, store(state.lastChosenStores, env)),

  /** After signing out, the customer can continue as a guest in the open store. */
  customerSignedOut: state => {
    const {chosenStore} = state;
    const newState = {...state, lastChosenStores: chosenStore ? {[chosenStore.serverId]: chosenStore} : {}};
    return pair(newState, notifyOfChanges(state, newState));
  },
} satisfies Partial<Handlers<State, Msg, Env>>;
