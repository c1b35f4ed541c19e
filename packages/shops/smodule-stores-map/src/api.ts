import type {Effects} from '@lmco/core-runtime';
import {stateProvider} from '@lmco/core-runtime';
import type {LabelsCheck} from './ids';
import {msgs, storesMap} from './ids';
import {findLabelCodes} from './known-stores';
import type {KnownLabel, LabelledStore} from './labels';
import {includesZooLabelCode} from './labels';

/** API of the module that knows the categories of all stores. The first call starts the module. */
export const storesMapPublicApi = {
  spawnModule: storesMap.spawn,
  checkStoreLabelsCodes: (check: LabelsCheck): Effects => [
    storesMap.start(),
    storesMap.send(msgs.CHECK_STORE_LABELS_CODES(check)),
  ],
  setStoresToMap: (stores: readonly LabelledStore[]): Effects => [
    storesMap.start(),
    storesMap.send(msgs.UPDATE_STORES_MAP({stores})),
  ],
  /** For lists with categories that the shelves may not contain. */
  setStoreLabels: (storeLabels: readonly KnownLabel[]): Effects => [
    storesMap.start(),
    storesMap.send(msgs.UPDATE_STORE_LABELS({storeLabels})),
  ],
};

export const deprecatedStoresMapPublicApi = {
  /** A view's selector that calls this runs again after updates. */
  isZooStore: (storeId: number | string): boolean => {
    const state = storesMap.read(stateProvider);
    if (!state) void storesMap.spawn();
    return state !== undefined && includesZooLabelCode(findLabelCodes(state, storeId, stateProvider));
  },
  setStoresToMap: (stores: readonly LabelledStore[]): void => {
    void storesMap.spawn();
    storesMap.dispatch(msgs.UPDATE_STORES_MAP({stores}));
  },
};
