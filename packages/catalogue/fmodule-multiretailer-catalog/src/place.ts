import type {Coords, TaxonParams} from '@lmco/smodule-taxons';

/** Products of all stores that deliver to a location have no store. */
const ALL_STORES = 0;

/** Returns the parameters that a category's screens need instead of a store. */
export const toLocationParams = (label: string, {lat, lon}: Coords) =>
  ({storeId: ALL_STORES, label, lat, lon, shippingMethod: 'by_courier'}) satisfies Partial<TaxonParams>;
