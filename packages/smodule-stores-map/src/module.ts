import type {Env, Update} from '@lmco/core-runtime';
import {makeAnswerEffect, makeUpdate, next, pair} from '@lmco/core-runtime';
import type {Msg} from './ids';
import {storesMap} from './ids';
import {findLabelCodes, readStores} from './known-stores';
import type {State} from './labels';
import {initState, updateStoreLabels, updateStoresMap} from './labels';

export const update = makeUpdate<State, Msg, Env>({
  CHECK_STORE_LABELS_CODES: (state, {storeId, ...invoker}, env) =>
    pair(state, makeAnswerEffect({storeLabelsCodes: findLabelCodes(state, storeId, env)}, invoker)),

  UPDATE_STORES_MAP: (state, {stores}) => next(updateStoresMap(state, stores)),

  UPDATE_STORE_LABELS: (state, labels, env) =>
    next(updateStoresMap(updateStoreLabels(state, labels), readStores(env))),
});

export const moduleDefinition = storesMap.define({
  init: (env: Env): Update<State> => next(initState({storesDto: readStores(env)})),
  update,
});
