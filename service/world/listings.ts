import type {
  EntitiesAnswer,
  ReplacementsAnswer,
} from '../../packages/catalogue/smodule-product-list-paginator/src/server';
import type {Offer} from './assortment';
import {isInCategory} from './catalogue';
import type {StoreMethod} from './delivery-terms';
import {type ChosenFilters, facetsOf, filterOffers, sortOffers, sortOptionsOf} from './facets';
import {productAnswerOf, type ResponseContext} from './products';
import type {Search} from './search';
import type {Shelves} from './shelves';
import type {Store} from './shop-model';
import {storeAnswerOf} from './store-answers';
import {storesInList} from './store-lists';
import {findStore, storesFor} from './stores';
import type {Point} from './town';

export interface ProductListQuery {
  /** If missing, all stores that deliver to `near` are searched. */
  storeId?: number | undefined;
  near?: Point | undefined;
  method: StoreMethod;
  /** The code of a store category. */
  label?: string | undefined;
  /** Products of any of these categories match. If missing, all products do. */
  categoryIds?: readonly number[] | undefined;
  /** The search text. */
  search?: string | undefined;
  /** Search for exactly this text, without corrections. */
  isExact?: boolean;
  chosen: ChosenFilters;
  sort: string;
  offset: number;
  limit: number;
}

const storesOf = ({storeId, near, method, label}: ProductListQuery, now: number): readonly Store[] => {
  if (storeId) return [findStore(storeId) ?? []].flat();
  if (!near) return [];
  return label ? storesInList({near, now, method, codes: [label]}) : storesFor(near);
};

/** Describes the store of a product, for lists with products of several stores. */
export const storeInfoOf = (
  store: Store,
  near: Point,
  responseContext: ResponseContext,
  method: StoreMethod,
) => {
  const {id, nextDelivery, retailer} = storeAnswerOf(store, {...responseContext, near, method});
  return {
    store: {id, nextDelivery: nextDelivery && {...nextDelivery, id}},
    retailer: {id: retailer.id, name: retailer.name, appearance: retailer.appearance},
  };
};

/** Returns all products of these stores, or only those that match the search. */
const findOffers = (shelves: Shelves, search: Search, list: ProductListQuery, now: number) => {
  const storeIds = storesOf(list, now).map(({id}) => id);
  const text = list.search?.trim();
  if (!text) return {offers: storeIds.flatMap(id => shelves.offers(id))};
  const {offers, correctedQuery, isSoft} = search.find(storeIds, text, {isExact: list.isExact});
  const isAsTyped = correctedQuery === null && !isSoft;
  return {
    offers,
    spellcheck: isAsTyped ? null : {originalQuery: text, correctedQuery: correctedQuery ?? text, isSoft},
  };
};

/** Whether the product belongs to any of these categories. If there are none, all products match. */
export const isInAnyCategory = (offer: Offer, categoryIds: readonly number[] | undefined): boolean =>
  categoryIds?.some(id => isInCategory(offer, id)) ?? true;

/** Returns one page of a list of products, from one store or several. */
export const listingOf = (
  shelves: Shelves,
  search: Search,
  list: ProductListQuery,
  responseContext: ResponseContext,
): EntitiesAnswer => {
  const {storeId, near, chosen, sort, method, offset, categoryIds} = list;
  const {offers, spellcheck} = findOffers(shelves, search, list, responseContext.now);
  const all = offers.filter(offer => isInAnyCategory(offer, categoryIds));
  const found = filterOffers(all, chosen);
  // Search results are sorted by relevance, unless the customer has chosen another order.
  const sorted = spellcheck !== undefined && sort === 'popularity' ? found : sortOffers(found, sort);
  const end = Math.min(offset + list.limit, found.length);
  return {
    entities: sorted.slice(offset, end).map(offer => ({
      ...productAnswerOf(offer, responseContext),
      isProductOfTheDay: offer.isOfDay,
      ...(storeId || !near ? {} : storeInfoOf(findStore(offer.storeId)!, near, responseContext, method)),
    })),
    facets: [...facetsOf(all, chosen)],
    sort: [...sortOptionsOf(sort)],
    promoBadges: [],
    meta: {offset: end, total: found.length},
    spellcheck,
  };
};

/** Returns possible replacements for a product: the same kind, sorted by similar price. */
export const replacementsOf = (
  shelves: Shelves,
  {storeId, skus, offset, limit}: {storeId: number; skus: readonly string[]; offset: number; limit: number},
  responseContext: ResponseContext,
): ReplacementsAnswer => {
  const wanted = skus.flatMap(sku => shelves.findSku(storeId, sku) ?? []);
  const distance = ({price}: Offer) => Math.min(...wanted.map(other => Math.abs(other.price - price)));
  const found = shelves
    .offers(storeId)
    .filter(
      ({left, goods}) =>
        left > 0 &&
        !skus.includes(goods.sku) &&
        wanted.some(other => other.goods.categoryId === goods.categoryId),
    )
    .toSorted((one, other) => distance(one) - distance(other) || one.id - other.id);
  const end = offset + limit;
  return {
    products: found.slice(offset, end).map(offer => productAnswerOf(offer, responseContext)),
    meta: {offset: end, nextPage: end < found.length ? end / limit + 1 : null},
  };
};
