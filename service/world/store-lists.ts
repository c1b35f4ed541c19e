import {type DeliveryTerms, type StoreMethod, termsOf} from './delivery-terms';
import {isOpen} from './opening-hours';
import {pickupStoresIn} from './pickup';
import {findRetailer} from './retailers';
import type {Retailer, Store} from './shop-model';
import {storeLabels} from './shops';
import {labelsOf, storeLabelUuid} from './store-answers';
import {storesFor} from './stores';
import {distance, type Point} from './town';

type RetailerTest = (retailer: Retailer) => boolean;

const isRestaurant: RetailerTest = ({vertical}) => vertical === 'restaurant';

/** Lists that don't simply contain all retailers with a certain label. */
const kinds: Readonly<Record<string, RetailerTest>> = {
  shopsFilter: () => true,
  pickup: ({pickup}) => pickup !== null,
  express: ({delivery}) => delivery?.express ?? false,
  alcohol: ({sells}) => sells.alcohol !== undefined,
  cosmetics: ({sells}) => (sells.beauty ?? 0) >= 0.3,
  wide_choice: ({labels}) => labels.includes('supermarket') || labels.includes('wholesale'),
  for_home: ({sells}) => sells.household !== undefined,
};

/** Whether the list contains the retailer. The list is given by its code, or by the id of its label. */
export const isInStoreList = (retailer: Retailer, codeOrId: string): boolean => {
  if (isRestaurant(retailer) !== (codeOrId === 'readyFood')) return false;
  if (codeOrId === 'readyFood') return true;
  const belongs = kinds[codeOrId];
  return belongs
    ? belongs(retailer)
    : labelsOf(retailer).some(code => code === codeOrId || storeLabelUuid(code) === codeOrId);
};

interface Listed {
  store: Store;
  retailer: Retailer;
  metres: number;
  now: number;
  terms: DeliveryTerms;
}

interface QuickFilter {
  /** Name of its parameter in requests. Filters with the same name are alternatives. */
  contentId: string;
  value: string;
  title: string;
  icon?: string;
  method?: StoreMethod;
  fits: (listed: Listed) => boolean;
}

const quickFilters: readonly QuickFilter[] = [
  {
    contentId: 'delivery_minutes',
    value: '30',
    title: 'До 30 минут',
    icon: 'restaurantsFlame16',
    method: 'by_courier',
    fits: ({retailer}) => (retailer.delivery?.minutes[1] ?? Number.POSITIVE_INFINITY) <= 30,
  },
  {
    contentId: 'delivery_minutes',
    value: '60',
    title: 'До часа',
    method: 'by_courier',
    fits: ({retailer}) => (retailer.delivery?.minutes[1] ?? Number.POSITIVE_INFINITY) <= 60,
  },
  {
    contentId: 'delivery_price',
    value: '100',
    title: 'Доставка до 100 ₽',
    method: 'by_courier',
    fits: ({terms}) => terms.price.delivery <= 10_000,
  },
  {
    contentId: 'distance',
    value: '500',
    title: 'До 500 метров',
    method: 'pickup',
    fits: ({metres}) => metres <= 500,
  },
  {
    contentId: 'ready_minutes',
    value: '30',
    title: 'Соберут за 30 минут',
    method: 'pickup',
    fits: ({retailer, store}) =>
      !store.isPickupPoint && (retailer.pickup?.minutes ?? Number.POSITIVE_INFINITY) <= 30,
  },
  {
    contentId: 'rating',
    value: '4.8',
    title: 'Высокая оценка',
    icon: 'productCardRating16',
    fits: ({retailer}) => retailer.rating >= 4.8,
  },
  {contentId: 'open', value: 'now', title: 'Открыто', fits: ({retailer, now}) => isOpen(retailer.hours, now)},
];

export interface StoreListQuery {
  near: Point;
  now: number;
  method: StoreMethod;
  /** Codes or ids of labels. A store needs only one of them. */
  codes: readonly string[];
  /** Other parameters of the request. Those with the name of a quick filter narrow the list. */
  narrowing?: Readonly<Record<string, unknown>>;
}

/**
 * Returns one store of each retailer: open ones first, then sorted by delivery time, or by distance for
 * pickup.
 */
export const storesInList = ({
  near,
  now,
  method,
  codes,
  narrowing = {},
}: StoreListQuery): readonly Store[] => {
  const chosen = quickFilters.filter(({contentId, value}) => narrowing[contentId] === value);
  const found = method === 'pickup' ? pickupStoresIn({near}) : storesFor(near);
  const seen = new Set<number>();
  const listed: Listed[] = [];
  for (const store of found) {
    const retailer = findRetailer(store.retailerId)!;
    if (seen.has(retailer.id) || !codes.some(code => isInStoreList(retailer, code))) continue;
    seen.add(retailer.id);
    const terms = termsOf(store, {to: near, now, method});
    const one = {store, retailer, metres: distance(store.house.point, near), now, terms};
    if (chosen.every(({fits}) => fits(one))) listed.push(one);
  }
  const wait = ({retailer, metres}: Listed) =>
    method === 'pickup' ? metres : (retailer.delivery?.minutes[0] ?? 0);
  // Stores that take no orders now are sorted last.
  const isClosed = ({retailer, terms}: Listed) => (terms.next && isOpen(retailer.hours, now) ? 0 : 1);
  return listed
    .toSorted((one, other) => isClosed(one) - isClosed(other) || wait(one) - wait(other))
    .map(({store}) => store);
};

/** Returns the filters for the list, without those that match nothing. */
export const filtersFor = (listQuery: StoreListQuery) => ({
  labels: listQuery.codes.includes('shopsFilter')
    ? storeLabels
        .filter(({code}) => storesInList({...listQuery, codes: [code]}).length > 0)
        .map(label => ({...label, id: storeLabelUuid(label.code)}))
    : [],
  quickFilters: quickFilters.filter(
    ({method, contentId, value}) =>
      (method === undefined || method === listQuery.method) &&
      storesInList({...listQuery, narrowing: {[contentId]: value}}).length > 0,
  ),
  methods: (['by_courier', 'pickup'] as const).filter(
    method => method === 'by_courier' || storesInList({...listQuery, method}).length > 0,
  ),
});
