import type {Id, PathEntry, Point} from './entry';
import {at, encode, given, query} from './entry';

export const RestaurantsList = (args: {
  /** Complete pairs of a key and a value, as the server returns them in its filters. */
  readonly filters?: readonly string[];
  readonly lat: number;
  readonly lon: number;
  readonly retailerId?: Id | null;
  readonly page?: number | null;
  readonly perPage?: number | null;
  readonly labelUuids?: string | readonly string[] | null;
  readonly selectionIds?: Id | readonly Id[] | null;
  readonly include?: readonly string[];
}): PathEntry => ({
  path:
    `restaurants?${(args.filters ?? []).map(filter => `${filter}&`).join('')}lat=${args.lat}&lon=${args.lon}` +
    given('retailer_id', args.retailerId) +
    given('page', args.page) +
    given('per_page', args.perPage) +
    given('label_uuids', args.labelUuids) +
    given('selection_ids', args.selectionIds) +
    given('include', args.include),
  template:
    'restaurants?lat={lat|string}&lon={lon|string}&page={page|string}&retailer_id={retailerId|string}&per_page={per_page|string}&label_uuids={label_uuids|string}&selection_ids={selection_ids|string}&include={include|list}',
});

export const RestaurantById = (id: Id, {include}: {readonly include?: readonly string[]} = {}) =>
  query(at`restaurants/${{id}}`, {include});

/** The main categories of a restaurant whose menu has two levels. */
export const RestaurantMainCategories = (id: Id) => at`restaurants/${{id}}/main_categories`;

const IS_IOS = process.env.EXPO_OS === 'ios';
/** Placement of the ad that may replace a dish in the menu. iOS has placements of its own. */
const RESTAURANT_PRODUCT_BANNER_PLACEMENT_ID = IS_IOS ? 'cl5og5qjjau4p8dq1uig' : 'cl5ocq2jjau4p8dq1ui0';
const RESTAURANT_PRODUCT_BANNER_SITE_ID = IS_IOS ? 'cl5k76hsgm1skat9um10' : 'cl5k7lajjau4p8dq1ugg';

/** Sections of a menu with their dishes. If the menu has two levels, only those of one main category. */
export const RestaurantDepartments = (
  id: Id,
  {mainCategoryId}: {readonly mainCategoryId?: Id | null | undefined} = {},
) =>
  query(at`restaurants/${{id}}/departments`, {
    mainCategoryId,
    placementId: RESTAURANT_PRODUCT_BANNER_PLACEMENT_ID,
    siteId: RESTAURANT_PRODUCT_BANNER_SITE_ID,
  });

export const RestaurantsSelectionsById = ({lat, lon}: Point, selectionId: Id) =>
  query(at`restaurant_selections/${{selectionId}}`, {lat, lon});

/** The curated selections at the top of the list of restaurants. */
export const RestaurantsSelectionsList = ({lat, lon}: Point) => query(at`restaurant_selections`, {lat, lon});

export const RestaurantsAvailability = ({lat, lon}: Point) => query(at`restaurants/availability`, {lat, lon});

export const RestaurantsRating = (storeIds: readonly Id[]) =>
  query(at`restaurants/ratings`, {storeIds: storeIds.join()});

/** A few popular dishes of each restaurant. */
export const RestaurantsPopularProducts = (storeIds: readonly Id[]) =>
  query(at`restaurants/popular_products`, {storeIds: storeIds.join()});

export const RestaurantsOrdered = (args: {
  readonly address: Point;
  readonly page?: number;
  readonly perPage?: number;
}): PathEntry => ({
  path: `used_to_order_restaurants?lon=${args.address.lon}&lat=${args.address.lat}${given('page', args.page)}${given('per_page', args.perPage)}`,
  template:
    'used_to_order_restaurants?lon={number}&lat={number}&page={undefined|number}&per_page={undefined|number}',
});

export const ReviewsList = (args: {
  readonly storeId: Id;
  readonly page?: number;
  readonly perPage?: number;
}): PathEntry => ({
  path: `restaurants/${encode(args.storeId)}/reviews?${`${given('page', args.page)}${given('per_page', args.perPage)}`.slice(1)}`,
  template: 'restaurants/{storeId}/reviews?page={page|number}&per_page={per_page|number}',
});

export const businessLunch = {
  dishList: () => at`business_lunch/dishes`,
  shelf: () => at`business_lunch/shelf`,
  /** Pages of combos that match the selected filters. */
  combos: () => at`business_lunch/combos`,
  filters: () => at`business_lunch/filters`,
  /** Another combo of the same restaurant. */
  anotherCombo: () => at`business_lunch/combos/another`,
};
