import type {ScreenAddress} from '@lmco/smodule-navigation';
import type {SearchParams} from './ids';

const isId = (text: string | undefined): boolean => /^[1-9]\d*$/.test(text ?? '');

/** Reloading the page shows the same results again. */
export const searchAddress: ScreenAddress = {
  path: 'store-search/:store',
  read: ({store, category, query}) =>
    isId(store)
      ? ({
          storeId: Number(store),
          taxonId: isId(category) ? category : undefined,
          query,
        } satisfies SearchParams)
      : undefined,
  write: params => {
    const {storeId, taxonId, query} = params as SearchParams;
    return storeId ? {store: storeId, category: taxonId, query} : undefined;
  },
};
