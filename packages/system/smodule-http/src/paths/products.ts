import type {Id, PathEntry, QueryRecord} from './entry';
import {at, given, query, typedQuery} from './entry';

const byLocation =
  (list: string) =>
  (
    lat: number,
    lon: number,
    page: number,
    perPage: number,
    storesIds: readonly Id[] = [],
    sharingKey?: string | null,
  ): PathEntry => {
    const {path, template} = typedQuery({path: list, template: list}, {page, per_page: perPage, lat, lon});
    return {
      path: path + given('stores_ids', storesIds) + given('sharing_key', sharingKey),
      template: `${template}&store_id={storesIds|list}`,
    };
  };

type ByLocation = (
  lat: number,
  lon: number,
  page: number,
  perPage: number,
  storesIds?: readonly Id[],
) => PathEntry;

export const favorites: {
  readonly likedByLocation: ByLocation;
  readonly purchasedByLocation: ByLocation;
  readonly otherStores: (lat: number, lon: number, productSku: string) => PathEntry;
} = {
  likedByLocation: byLocation('favorites/liked_by_location'),
  purchasedByLocation: byLocation('favorites/purchased_by_location'),
  otherStores: (lat, lon, productSku) => query(at`favorites/other_stores`, {lat, lon, productSku}),
};
export const wishlist = {
  wishlistByLocation: byLocation('wishlist/wishlisted_by_location'),
  item: (sku: string) => at`wishlist/${{sku}}`,
};

export const feedback = {
  GetFeedbackList: (storeId: Id, sku: string, page: number, sort: string) =>
    query(at`products/${{sku}}/feedbacks`, {storeId, page, sort}),
  CanPostFeedback: (storeId: Id, sku: string) => query(at`products/${{sku}}/feedbacks/permission`, {storeId}),
  CanPostFeedbackV2: (storeId: Id, sku: string) =>
    query(at`v2/products/${{sku}}/feedbacks/permission`, {storeId}),
  ActualFeedback: (storeId: Id, sku: string) => query(at`products/${{sku}}/feedbacks/actual`, {storeId}),
  CreateFeedback: () => at`feedbacks`,
  DeleteFeedback: (id: Id) => at`feedbacks/${{id}}`,
};

export const Recommendations = {
  recommendations: (place: string) => at`recommendations/${{place}}`,
  recommendationsAll: (kind: string) => at`recommendations/all/${{kind}}`,
  collectionBlock: (blockId: Id, storeId: Id, offset: number, limit: number) =>
    query(at`recommendations/collections/${{blockId}}`, {storeId, offset, limit}),
  preAssembledCart: (storeId: Id) => query(at`recommendations/pre_assembled_cart`, {storeId}),
};
export const productSelection = {
  ProductSelection: (params: QueryRecord) => query(at`product_selections`, params),
  ProductSelectionMetadata: (id: Id) => at`product_selections/${{id}}/metadata`,
};
export const alternativePrices = {
  alternativePrices: () => at`alternative_prices`,
  alternativeOffers: (lat: number, lon: number, sku: string, vertical: string) =>
    query(at`alternative_prices/offers`, {lat, lon, sku, vertical}),
};
