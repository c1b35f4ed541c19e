import type {GeoRect, Id, PathEntry, Point, QueryRecord} from './entry';
import {at, encode, given, query, repeated, stringifyParams, withQuery} from './entry';
import {STORES_V2_SHIPPING_METHODS} from './shipping-methods';

type StoresRequest = {
  readonly point: Point;
  readonly page?: number;
  readonly perPage?: number;
  readonly shippingMethod?: string;
  readonly extraParams?: QueryRecord;
};

const stores = (
  {point, page, perPage, shippingMethod, extraParams}: StoresRequest,
  byUuids: QueryRecord,
  byCode: QueryRecord,
) =>
  withQuery(
    at`stores`,
    stringifyParams({
      shipping_method: shippingMethod || STORES_V2_SHIPPING_METHODS.COURIER,
      ...byUuids,
      lat: point.lat,
      lon: point.lon,
      ...byCode,
      ...(page && perPage ? {page, per_page: perPage} : undefined),
      ...extraParams,
    }),
  );

const corners = ({northEastPoint, southWestPoint}: GeoRect) => ({
  northEast: [northEastPoint.lat, northEastPoint.lon],
  southWest: [southWestPoint.lat, southWestPoint.lon],
});

export const Stores = {
  forModalPickup: (args: {
    readonly retailerId: Id;
    readonly lat: number;
    readonly lon: number;
    readonly shippingMethod: string;
    readonly perPage: number;
    readonly page: number;
    readonly radius?: number;
    readonly cityId?: Id;
    readonly filterUUID?: string;
    readonly vertical?: string;
  }) =>
    withQuery(
      at`stores`,
      `retailer_id=${encode(args.retailerId)}&lat=${args.lat}&lon=${args.lon}` +
        `&shipping_method=${encode(args.shippingMethod)}&per_page=${args.perPage}&page=${args.page}` +
        given('radius', args.radius) +
        given('city_id', args.cityId) +
        given('label_uuids', args.filterUUID) +
        given('verticals', args.vertical),
    ),
  storesByCategory: (args: StoresRequest & {readonly category: string}) =>
    stores(args, {}, {label_code: args.category}),
  storesByCategoriesUUIDs: (args: StoresRequest & {readonly categories: readonly string[]}) =>
    stores(args, {label_uuids: args.categories}, {}),
  pickupPoints: ({lat, lon}: Point) => query(at`pickup_points`, {lat, lon}),
  storeCatalogue: (storeId: Id) => at`stores/${{storeId}}/catalogue`,
  storeFilters: (storeCode: string, shippingMethod: string, {lat, lon}: Point) =>
    query(at`store-filters`, {storeCode, shippingMethod, lat, lon}),
  storesRating: (storeIds: readonly number[]) => query(at`stores/ratings`, {storeIds}),
  storesForMap: (geoRect: GeoRect, shippingMethod: string, labelCode?: string | null) =>
    query(at`stores/map`, {...corners(geoRect), shippingMethod, labelCode}),
  retailerStoresForMap: (geoRect: GeoRect, shippingMethod: string, retailerIds: readonly number[]) =>
    query(at`stores/map`, {...corners(geoRect), shippingMethod, retailerIds}),
};

export const pickupRetailers = {
  getNearestRetailers: (args: {
    readonly withNearestStore: boolean;
    readonly lat: number;
    readonly lon: number;
    readonly withLabels: boolean;
    readonly radius?: number | undefined;
    readonly shippingMethod: string;
    readonly cityId?: string | undefined;
    readonly labelCode?: string | undefined;
  }) => query(at`retailers/nearest`, args),
};

export const pickupCitySelect = {
  getCities: (args: {
    readonly withPickup: 0 | 1;
    readonly keyword?: string;
    readonly page: number;
    readonly perPage: number;
  }) => query(at`cities`, args),
};

export const Pharma = {
  retailers: ({lat, lon}: Point, shelfUuid: string) => query(at`pharmacy/retailers`, {lat, lon, shelfUuid}),
};

export const retailerCardsScreen = () => at`retailer_cards`;
export const retailerInfoByLoyaltySlug = (loyaltySlug: string) => at`retailer_cards/${{loyaltySlug}}`;

export const storeFilteredScreenConfig = {
  config: (storeType: string) => at`screens/filtered_stores/${{storeType}}`,
};

export const Multiretailer = {
  categories: (args: {
    readonly lat: number;
    readonly lon: number;
    readonly labels: readonly string[];
    readonly shippingMethod: string;
    readonly tenantId: string;
  }) => query(at`multiretailer/categories`, args),
};

export const Taxons = {
  taxonById: ({taxonId, storeId}: {readonly taxonId: string; readonly storeId: string}) =>
    at`stores/${{storeId}}/taxons/${{taxonId}}`,
};

export const entities = ({
  storeId,
  taxonId,
  adsIdentityParams,
  disableSpellcheck,
  ...rest
}: {
  readonly storeId?: Id | null;
  readonly taxonId?: Id | null;
  readonly adsIdentityParams?: QueryRecord;
  readonly disableSpellcheck?: boolean;
  readonly [field: string]: QueryRecord[string] | QueryRecord;
}) => {
  const params = stringifyParams({
    ...(rest as QueryRecord),
    ...adsIdentityParams,
    sid: storeId || undefined,
    tid: taxonId,
  });
  return withQuery(at`catalog/entities`, params + (disableSpellcheck ? '&disable_features=spellcheck' : ''));
};

export const MultiSearch = {
  verticalFilters: ({lat, lon, q}: Point & {readonly q: string}) =>
    query(at`multisearch/vertical_filters`, {lat, lon, q}),
  storesWithProducts: ({
    labels,
    pickupStoreIds,
    pickupRetailerIds,
    ...rest
  }: QueryRecord & {
    readonly labels?: readonly string[];
    readonly pickupStoreIds?: readonly Id[];
    readonly pickupRetailerIds?: readonly Id[];
  }) => {
    // The server needs both parameters or neither.
    const pickup =
      pickupStoreIds?.length && pickupRetailerIds?.length
        ? given('pickup_store_ids', pickupStoreIds) + given('pickup_retailer_ids', pickupRetailerIds)
        : '';
    return withQuery(at`multisearch-products`, stringifyParams(rest) + repeated('labels', labels) + pickup);
  },
};

export const popularSuggestions = ({sid}: {readonly sid: Id}) =>
  query(at`catalog/popular_suggestions`, {sid});
/** `selected`: the options chosen for a dish. */
export const MultiProductById = (id: Id, selected: Readonly<Record<string, string>> = {}): PathEntry => {
  const {path, template} = at`multi_products/${{id}}`;
  const text = stringifyParams(selected);
  return {path: text === '' ? path : `${path}?${text}`, template};
};
/** Products that stores may show or sell only to adults. */
export const restrictions = {
  byStore: (storeId: Id) => query(at`restrictions`, {storeId}),
  byLocation: ({lat, lon}: Point) => query(at`restrictions`, {lat, lon}),
};
export const badges = () => at`badges`;
export const multiBadges = () => at`badges/multi`;
