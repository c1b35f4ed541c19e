/** Where the customer found a product that has to be picked up. */
export const ESourcePharmacyPickup = {
  Category: 'category',
  Favourite: 'favourite',
  Product: 'product',
  Search: 'search',
  MultiRetailSearch: 'search_multiretail',
} as const;
export type ESourcePharmacyPickup = (typeof ESourcePharmacyPickup)[keyof typeof ESourcePharmacyPickup];

const SOURCES_BY_SCREEN = new Map<string | undefined, ESourcePharmacyPickup>([
  ['FavoriteScreen', ESourcePharmacyPickup.Favourite],
  ['ProductScreen', ESourcePharmacyPickup.Product],
  ['SearchScreen', ESourcePharmacyPickup.Search],
  ['MultiRetailSearch', ESourcePharmacyPickup.MultiRetailSearch],
]);

/** Catalogues, and all other screens with products, count as a category. */
export const getSourceFromScreen = (screenName: string | undefined): ESourcePharmacyPickup =>
  SOURCES_BY_SCREEN.get(screenName) ?? ESourcePharmacyPickup.Category;
