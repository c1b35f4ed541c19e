import type {Env, Update} from '@lmco/core-runtime';
import {makeAnswerEffect, makeUpdate, next, pair} from '@lmco/core-runtime';
import {envPicker, subscribeToShelves} from '@lmco/smodule-shelves';
import type {Msg} from './ids';
import {msgs, storesMap} from './ids';
import {findLabelCodes, readStores} from './known-stores';
import type {State} from './labels';
import {initState, updateStoreLabels, updateStoresMap} from './labels';

export const update = makeUpdate<State, Msg>({
  CHECK_STORE_LABELS_CODES: (state, {storeId, ...invoker}, env) =>
    pair(state, makeAnswerEffect({storeLabelsCodes: findLabelCodes(state, storeId, env)}, invoker)),

  UPDATE_STORES_MAP: (state, {stores}) => next(updateStoresMap(state, stores)),

  UPDATE_STORE_LABELS: (state, {storeLabels}, env) =>
    next(updateStoresMap(updateStoreLabels(state, storeLabels), readStores(env))),
});

export const moduleDefinition = storesMap.define({
  init: (env: Env): Update<State> =>
    pair(
      initState({storesDto: readStores(env), storeLabels: envPicker.getShelvesLabels(env) ?? undefined}),
      subscribeToShelves(env.id, msgs.UPDATE_STORE_LABELS.type),
    ),
  update,
});
