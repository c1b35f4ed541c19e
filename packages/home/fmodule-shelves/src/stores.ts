import type {Shelf} from '@lmco/smodule-shelves';
import {UITypes} from '@lmco/smodule-shelves';
import type {Store, StoreDTO} from '@lmco/smodule-stores';
import {mapStoreDto} from '@lmco/smodule-stores';

/** One record for each store that the service has told of: cards aren't drawn again for another one that says the same. */
const records = new WeakMap<StoreDTO, Store>();

const toRecord = (dto: StoreDTO): Store => {
  let store = records.get(dto);
  if (!store) {
    store = mapStoreDto(dto);
    records.set(dto, store);
  }
  return store;
};

/** The stores that a shelf speaks of, in its order, as far as they are known. */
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
