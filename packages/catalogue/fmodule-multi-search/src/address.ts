import type {ScreenAddress} from '@lmco/smodule-navigation';
import type {MultiRetailSearchParams} from './ids';

/** Reloading the page repeats the search. The link has no delivery address: each customer's own is used. */
export const multiSearchAddress: ScreenAddress = {
  path: 'search',
  read: ({query, shops, vertical, method}) =>
    ({
      initialSearch: query,
      storesCategory: shops,
      vertical,
      shippingMethod: method,
    }) satisfies MultiRetailSearchParams,
  write: params => {
    const {initialSearch, storesCategory, vertical, shippingMethod} = params as MultiRetailSearchParams;
    return {query: initialSearch, shops: storesCategory, vertical, method: shippingMethod};
  },
};
