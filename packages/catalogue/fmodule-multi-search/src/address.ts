import type {ScreenAddress} from '@lmco/smodule-navigation';
import type {MultiRetailSearchParams} from './ids';

/** Whoever reloads the page stands before the same results: those for the customer's own address. */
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
