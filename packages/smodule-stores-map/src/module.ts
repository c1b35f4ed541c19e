import type {Env, Update} from '@lmco/core-runtime';
import {makeAnswerEffect, makeUpdate, next, pair} from '@lmco/core-runtime';
import {getStoresState} from '@lmco/smodule-stores';
import type {Msg} from './ids';
import {storesMap} from './ids';
import type {LabelledStore, State} from './labels';
import {initState, updateStoreLabels, updateStoresMap} from './labels';

/** The stores that are known of any place. */
const readStores = (env: Pick<Env, 'state'>): readonly LabelledStore[] =>
  Object.values(getStoresState(env)?.data.storesMap ?? {}).flatMap(place => place?.storesDTO ?? []);

const isKnown = ({storesMap}: State, storeId: number | string): boolean => storesMap[storeId] !== undefined;

export const update = makeUpdate<State, Msg, Env>({
  CHECK_STORE_LABELS_CODES: (state, {storeId, ...invoker}, env) => {
    const filled = isKnown(state, storeId) ? state : updateStoresMap(state, readStores(env));
    const storeLabelsCodes = filled.storesMap[storeId]?.labelCodes ?? [];
    return pair(filled, makeAnswerEffect({storeLabelsCodes}, invoker));
  },

  UPDATE_STORES_MAP: (state, {stores}) => next(updateStoresMap(state, stores)),

  UPDATE_STORE_LABELS: (state, labels, env) =>
    next(updateStoresMap(updateStoreLabels(state, labels), readStores(env))),
});

export const moduleDefinition = storesMap.define({
  init: (env: Env): Update<State> => next(initState({storesDto: readStores(env)})),
  update,
});
