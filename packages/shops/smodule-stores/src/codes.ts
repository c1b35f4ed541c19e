/** Codes of shelves and filters that aren't ordinary categories of stores. */
export const ALL_SHOPS_FILTER = 'shopsFilter';
export const SHOPS_FILTER = ALL_SHOPS_FILTER;
export const RESTAURANTS_FILTER_CODE = 'readyFood';
export const RESTAURANTS = RESTAURANTS_FILTER_CODE;
export const NEW_PICKUP_FILTER = 'pickup';
export const PICKUP = NEW_PICKUP_FILTER;
/** Older shelves still send this code. */
export const PICKUP_FILTER = 'pickupFilter';
export const PHARMACY_STORE_CODE = 'pharmacy';
/** Kinds of stores with similar products. Customers choose a product first, and then a store. */
export const PRODUCT_CENTRIC_FILTERS: readonly string[] = ['grocery', 'supermarket'];
export const StoreDeliveryCategoryCode = {EXPRESS: 'express'} as const;

export const FORBIDDEN_CODES: readonly string[] = [RESTAURANTS, SHOPS_FILTER, PICKUP];

export const STORE_LABELS_CAROUSEL_LENGTH = 4;
export const FIRST_PAGE = 1;
export const PER_PAGE = 15;
export const MAX_SHELVES_PAGES_TO_REUSE = 1;
export const SCROLL_POSITION_FOR_UXFEEDBACK = 9;
export const SHIPPING_METHOD_CODE = 'shipping_method';
export const PICKUP_SHIPPING_METHOD_CODE = 'pickup';

export const EShopSelectionPageShelfClickedClickSource = {
  ARROW_BUTTON: 'arrow_button',
  SHOW_ALL_BUTTON: 'show_all_button',
  PICKUP_MAP: 'pickup_map',
  PICKUP_RETAILER_CARD: 'retailer_card',
} as const;

type Shelf = {readonly shelfCategory?: string | null; readonly code?: string | null};

const codeOf = (shelf: Shelf): string | null | undefined =>
  'shelfCategory' in shelf ? shelf.shelfCategory : shelf.code;

export const isPickupFilter = (code: string | null | undefined): boolean =>
  code === PICKUP_FILTER || code === NEW_PICKUP_FILTER;

export const isProductCentricFilter = (code: string | null | undefined): boolean =>
  PRODUCT_CENTRIC_FILTERS.includes(code ?? '');

export const isRteShelf = (shelf: Shelf): boolean => codeOf(shelf) === RESTAURANTS_FILTER_CODE;
export const isPickupShelf = (shelf: Shelf): boolean => isPickupFilter(codeOf(shelf));
export const isAllShopsShelf = (shelf: Shelf): boolean => codeOf(shelf) === ALL_SHOPS_FILTER;

/** Returns the key under which a store that was shown is reported once. */
export const getTrackedStoresKey = (shown: {
  readonly shelfCode: string;
  readonly storeId: number | string;
  readonly position: number;
}): string => `${shown.shelfCode}-${shown.storeId}-${shown.position}`;

export const getRenderedShopsKey = (shown: {
  readonly shelfInfo: {readonly code: string};
  readonly storeId: number | string;
}): string => `${shown.shelfInfo.code}-${shown.storeId}`;
