import type {Coords, TaxonParams} from '@lmco/smodule-taxons';

/** Goods of every shop that delivers to the place belong to no store. */
const ALL_STORES = 0;

/** What a category's pages need in place of a store. */
export const toPlace = (label: string, {lat, lon}: Coords) =>
  ({storeId: ALL_STORES, label, lat, lon, shippingMethod: 'by_courier'}) satisfies Partial<TaxonParams>;
