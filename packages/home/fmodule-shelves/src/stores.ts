import type {Shelf} from '@lmco/smodule-shelves';
import {UITypes} from '@lmco/smodule-shelves';
import type {Store, StoreDTO} from '@lmco/smodule-stores';
import {mapStoreDto} from '@lmco/smodule-stores';

/** One object for each store of a response, so that cards re-render only if the store has changed. */
const records = new WeakMap<StoreDTO, Store>();

const toRecord = (dto: StoreDTO): Store => {
  let store = records.get(dto);
  if (!store) {
    store = mapStoreDto(dto);
    records.set(dto, store);
  }
  return store;
};

/** Returns the known stores of a shelf, in its order. */
export const findStores = (shelf: Shelf, stores: readonly StoreDTO[]): readonly Store[] => {
  switch (shelf.uiType) {
    case UITypes.SHOP:
    case UITypes.RESTAURANTS:
    case UITypes.RTE:
      return shelf.data.flatMap(uuid => {
        const dto = stores.find(store => store.uuid === uuid);
        return dto ? toRecord(dto) : [];
      });
    case UITypes.PRODUCT:
    case UITypes.SKU_PRODUCT: {
      const ids = new Set(shelf.data.map(({storeId}) => storeId));
      return stores.filter(({id}) => ids.has(id)).map(toRecord);
    }
    default:
      return [];
  }
};
