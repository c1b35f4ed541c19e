import type {StateSource} from '@lmco/core-runtime';
import {getChosenStoreFromEnv} from '@lmco/smodule-chosen-store';
import {getStoresState, selectStoreByIdForSelect} from '@lmco/smodule-stores';
import type {LabelledStore, State} from './labels';
import {toCodes} from './labels';

/** Returns the stores for all known addresses. */
export const readStores = (from: StateSource): readonly LabelledStore[] =>
  Object.values(getStoresState(from)?.data.storesMap ?? {}).flatMap(entry => entry?.storesDTO ?? []);

const findStore = (from: StateSource, storeId: number | string): LabelledStore | undefined => {
  const chosen = getChosenStoreFromEnv(from);
  return chosen?.id === String(storeId) ? chosen : selectStoreByIdForSelect(getStoresState(from), storeId);
};

/**
 * Returns the categories of a store, even if the store became known after the categories, without a message.
 */
export const findLabelCodes = (
  state: State,
  storeId: number | string,
  from: StateSource,
): readonly string[] =>
  state.storesMap[storeId]?.labelCodes ??
  toCodes(findStore(from, storeId) ?? {id: storeId}, state.storeLabels);
