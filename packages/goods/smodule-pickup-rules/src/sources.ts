/** Where a customer met a product that has to be collected. */
export const ESourcePharmacyPickup = {
  Category: 'category',
  Favourite: 'favourite',
  Product: 'product',
  Search: 'search',
  MultiRetailSearch: 'search_multiretail',
} as const;
export type ESourcePharmacyPickup = (typeof ESourcePharmacyPickup)[keyof typeof ESourcePharmacyPickup];

const SOURCES = new Map<string | undefined, ESourcePharmacyPickup>([
  ['FavoriteScreen', ESourcePharmacyPickup.Favourite],
  ['ProductScreen', ESourcePharmacyPickup.Product],
  ['SearchScreen', ESourcePharmacyPickup.Search],
  ['MultiRetailSearch', ESourcePharmacyPickup.MultiRetailSearch],
]);

/** Catalogues, and whatever else shows goods, count as a category. */
export const getSourceFromScreen = (screenName: string | undefined): ESourcePharmacyPickup =>
  SOURCES.get(screenName) ?? ESourcePharmacyPickup.Category;
