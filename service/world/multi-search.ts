/*
 * Searches the stores around an address and returns pages of stores, each with its best matching
 * products. `find` does the work for both methods: it picks one store per retailer, searches their
 * products, groups the offers by store and ranks the stores. `page` then cuts out one page and
 * shapes the answer, while `kindsFor` only checks which kinds of stores have results. The time is
 * fixed when the search is created, so an instance should serve one moment.
 */
import type {
  StoresWithProductsAnswer,
  VerticalFilter,
} from '../../packages/catalogue/fmodule-multi-search/src/server';
import {uuidOf} from '../ids';
import type {Offer} from './assortment';
import {isInCategory} from './catalogue';
import {type StoreMethod, termsOf} from './delivery-terms';
import {sortOffers} from './facets';
import {isOfPickupCategory, pickupStoresIn} from './pickup';
import {productAnswerOf} from './products';
import {findRetailer} from './retailers';
import {ratingOf} from './reviews';
import type {Search} from './search';
import {isMainWordOf} from './search-index';
import type {Shelves} from './shelves';
import type {Store} from './shop-model';
import {storeAnswerOf} from './store-answers';
import {isInStoreList} from './store-lists';
import {findStore, storesFor} from './stores';
import type {Point} from './town';

export interface StoreQuery {
  near: Point;
  method: StoreMethod;
  /** Store categories. Each store must belong to all of them. */
  labels: readonly string[];
  /** Stores with an active pickup order. Other stores of the same retailers aren't shown. */
  pickupStoreIds: readonly number[];
}

export interface SearchQuery extends StoreQuery {
  text: string;
  /** Search for exactly this text, without corrections. */
  isExact: boolean;
  /**
   * A product needs to be in one of them only. With an empty text they are the whole query, and
   * with no categories either, nothing is found.
   */
  categoryIds: readonly number[];
  /**
   * "popularity" keeps the order that the search returned, apart from further sizes.
   */
  sort: string;
  /**
   * Counts from 1.
   */
  page: number;
  perPage: number;
}

/**
 * Exists only for stores with at least one offer.
 */
interface Found {
  store: Store;
  offers: readonly Offer[];
  isNamed: boolean;
}

const ALL = 'all';
/** Maximum number of products per store. For more, the customer opens the store. */
const MOST_PER_STORE = 12;

const kinds: readonly VerticalFilter[] = [
  {code: 'grocery', name: 'Магазины', storeLabels: ['shopsFilter']},
  {code: 'rte', name: 'Рестораны', storeLabels: ['readyFood']},
];

/**
 * Both sides of a comparison must pass through this: " Ёлка" becomes "елка".
 */
const normalize = (text: string) => text.trim().toLowerCase().replaceAll('ё', 'е');

/**
 * Whether the text is the retailer's name or a word of it: "барсук" matches "Бодрый барсук", but "ба" is too
 * short.
 */
const isRetailerName = ({retailerId}: Store, text: string) => {
  const typed = normalize(text);
  const name = normalize(findRetailer(retailerId)!.name);
  // Four letters aren't enough by themselves: "бодр" matches as the start of "Бодрый барсук", but
  // "барс" is neither the start nor a whole word.
  return typed.length >= 4 && (name.startsWith(typed) || name.split(' ').includes(typed));
};

/**
 * Sorts by the number of ratings, not by their average. Products without ratings count as 0.
 */
const popularFirst = (offers: readonly Offer[]) =>
  offers.toSorted((one, other) => (ratingOf(other.goods)?.count ?? 0) - (ratingOf(one.goods)?.count ?? 0));

/** Sorts further sizes of a product after all other products. */
const onePerFamily = (offers: readonly Offer[]): readonly Offer[] => {
  const families = new Set<unknown>();
  // The left size is read before `add` runs, so the two differ only for a new family. Families a,
  // a, b give true, false, true, and the order becomes a, b, a.
  const isFirst = offers.map(({goods}) => families.size !== families.add(goods.family).size);
  return [...offers.filter((_, place) => isFirst[place]), ...offers.filter((_, place) => !isFirst[place])];
};

/** Searches the products of all nearby stores, grouped by store. */
export const createMultiSearch = (shelves: Shelves, search: Search, now: number, service: string) => {
  const belongs = ({retailerId}: Store, label: string, method: StoreMethod) => {
    const retailer = findRetailer(retailerId)!;
    if (label === ALL) return true;
    // For pickup, labels other than those of `kinds` are pickup categories and need a different
    // check.
    return method === 'pickup' && !kinds.some(({storeLabels}) => storeLabels.includes(label))
      ? isOfPickupCategory(retailer, label)
      : isInStoreList(retailer, label);
  };

  const shopsOf = ({near, method, labels, pickupStoreIds}: StoreQuery): readonly Store[] => {
    // Maps a retailer to the store with the active order. If a retailer has two, the last one
    // counts.
    const own = new Map(pickupStoreIds.map(id => [findStore(id)?.retailerId, id]));
    const seen = new Set<number>();
    const around = method === 'pickup' ? pickupStoresIn({near}) : storesFor(near);
    return around.filter(store => {
      const {id, retailerId} = store;
      // Keeps the first store of each retailer, so the order of `around` matters. A store with an
      // active order wins over earlier ones.
      if (seen.has(retailerId) || (own.has(retailerId) && own.get(retailerId) !== id)) return false;
      // Marking the retailer before the labels are checked loses nothing, because labels depend on
      // the retailer alone.
      seen.add(retailerId);
      return labels.every(label => belongs(store, label, method));
    });
  };

  const find = (searchQuery: Omit<SearchQuery, 'page' | 'perPage' | 'sort'>) => {
    const {text, near, method, categoryIds} = searchQuery;
    const shops = shopsOf(searchQuery);
    const ids = shops.map(({id}) => id);
    // Without a text there is nothing to correct, so the products of the chosen categories are
    // listed by popularity.
    const found = text.trim()
      ? search.find(ids, text, {isExact: searchQuery.isExact})
      : {
          offers: categoryIds.length > 0 ? popularFirst(ids.flatMap(id => shelves.offers(id))) : [],
          correctedQuery: null,
          isSoft: false,
        };
    const byStore = new Map<number, Offer[]>();
    for (const offer of found.offers) {
      if (offer.left === 0) continue;
      if (categoryIds.length > 0 && !categoryIds.some(id => isInCategory(offer, id))) continue;
      byStore.set(offer.storeId, [...(byStore.get(offer.storeId) ?? []), offer]);
    }
    // Exact matches are judged by the corrected text, but retailer names by what was typed.
    const wanted = found.correctedQuery ?? text;
    const results = shops.flatMap((store): Found[] => {
      const isNamed = isRetailerName(store, text);
      // A store found by name is shown even if no product matches, with up to 30 popular ones.
      const offers =
        byStore.get(store.id) ?? (isNamed ? popularFirst(shelves.offers(store.id)).slice(0, 30) : []);
      return offers.length > 0 ? [{store, offers, isNamed}] : [];
    });
    // A retailer that was searched by name comes first, then stores with exact matches, sorted by delivery
    // time.
    const rank = ({store, offers, isNamed}: Found) => {
      const {next, refusal} = termsOf(store, {to: near, now, method});
      // Minutes until the next delivery, or a whole day if there is none. For pickup, the place in
      // the list is used instead.
      const wait =
        method === 'pickup' ? shops.indexOf(store) : next ? (next.startsAt - now) / 60_000 : 24 * 60;
      const isFitting = offers.some(({goods}) => isMainWordOf(goods, wanted));
      // The smallest rank comes first. A delivery in 45 minutes gives 45, with a refusal 10045,
      // without an exact match 100045, and for a named retailer -999955. The steps stay apart
      // while the wait is below 10000 minutes.
      return (isNamed ? -1e6 : 0) + (isFitting ? 0 : 1e5) + (refusal ? 1e4 : 0) + wait;
    };
    // Calculated once per result, not in each comparison.
    const ranks = new Map(results.map(one => [one, rank(one)]));
    return {
      ...found,
      results: results.toSorted((one, other) => ranks.get(one)! - ranks.get(other)!),
    };
  };

  return {
    /**
     * Returns the kinds of stores that have results. If there is only one, the customer has nothing to
     * choose.
     */
    kindsFor: (text: string, near: Point): readonly VerticalFilter[] => {
      const searchQuery = {text, near, method: 'by_courier', isExact: false, categoryIds: []} as const;
      // No labels are passed, so the choice of kinds doesn't shrink once the customer has picked
      // one.
      const {results} = find({...searchQuery, labels: [], pickupStoreIds: []});
      const there = kinds.filter(({storeLabels: [label = '']}) =>
        results.some(({store}) => isInStoreList(findRetailer(store.retailerId)!, label)),
      );
      return [{code: ALL, name: 'Все', storeLabels: [ALL]}, ...(there.length > 1 ? there : [])];
    },

    page: (searchQuery: SearchQuery): StoresWithProductsAnswer => {
      const {text, near, method, page, perPage, sort} = searchQuery;
      const {results, correctedQuery, isSoft} = find(searchQuery);
      // One retailer found by name is enough to hide the correction for the whole answer.
      const isAsTyped = (correctedQuery === null && !isSoft) || results.some(({isNamed}) => isNamed);
      const shown = results.slice((page - 1) * perPage, page * perPage);
      // 25 stores at 10 per page make 3 pages. No results make 0, and `nextPage` is then null.
      const totalPages = Math.ceil(results.length / perPage);
      // Each store's `totalCount` is taken before its products are cut to `MOST_PER_STORE`, so it
      // can exceed the number sent. Products are keyed by the store's uuid.
      return {
        stores: shown.map(({store, offers, isNamed}) => {
          const answer = storeAnswerOf(store, {near, now, service, method});
          return {
            ...answer,
            uuid: store.uuid,
            orderValue: answer.minimumOrderAmount,
            meta: {foundByRetailerName: isNamed, withSpellcheck: !isAsTyped, totalCount: offers.length},
          };
        }),
        products: Object.fromEntries(
          shown.map(({store, offers}) => [
            store.uuid,
            (sort === 'popularity' ? onePerFamily(offers) : sortOffers(offers, sort))
              .slice(0, MOST_PER_STORE)
              .map(offer => productAnswerOf(offer, {service, now})),
          ]),
        ),
        meta: {
          currentPage: page,
          nextPage: page < totalPages ? page + 1 : null,
          totalPages,
          perPage,
          totalCount: results.length,
          appliedFeatures: isAsTyped ? [] : [{name: 'spellcheck'}],
          queryClassifier: results.some(({isNamed}) => isNamed) ? 'retailer' : 'product',
          searchSessionUuid: uuidOf(`search ${text}`),
          searchRequestUuid: uuidOf(`search ${text} ${page} ${now}`),
          spellcheck: isAsTyped
            ? null
            : {originalQuery: text, correctedQuery: correctedQuery ?? text, isSoft},
        },
      };
    },
  };
};
