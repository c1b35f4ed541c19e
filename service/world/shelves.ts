import {DAY_MS, townTime} from '../time';
import {categoriesOf, type Offer, offerIdOf, openShelves, type StoreCategory, storeIdOf} from './assortment';
import {giftAt} from './gifts';
import {departments} from './goods';
import {findRetailer} from './retailers';
import {seededPick} from './seeded-random';
import type {Retailer} from './shop-model';
import {findStore} from './stores';

const retailerOf = (storeId: number) => findRetailer(findStore(storeId)?.retailerId ?? 0);

interface Change {
  /** Packs that customers have bought. */
  taken: number;
  price?: number;
}

/** This retailer has a product of the day with a discount. */
const PRODUCT_OF_DAY_RETAILER = 'bodry-barsuk';
const PRODUCT_OF_DAY_DEPARTMENT = departments.sweets;
const PRODUCT_OF_DAY_FACTOR = 0.88;

/** Caches the initial data of a store. It is the same after every reset. */
const cacheByStore = <T>(createData: (retailer: Retailer, storeId: number) => T, fallback: T) => {
  const known = new Map<number, T>();
  return (storeId: number): T => {
    let cachedData = known.get(storeId);
    if (cachedData === undefined) {
      const retailer = retailerOf(storeId);
      cachedData = retailer ? createData(retailer, storeId) : fallback;
      known.set(storeId, cachedData);
    }
    return cachedData;
  };
};
const initialOffersOf = cacheByStore<ReadonlyMap<number, Offer>>(openShelves, new Map());
const categoriesIn = cacheByStore<readonly StoreCategory[]>(
  (retailer, storeId) => categoriesOf(retailer, initialOffersOf(storeId).values()),
  [],
);

/**
 * The current stock and prices of all stores. Created again at each start and reset, and calculated on
 * demand.
 */
export const createShelves = ({now: getTime}: {now?: () => number} = {}) => {
  const changes = new Map<number, Change>();
  /** The offers of a store, until one changes or a new day starts. */
  const offered = new Map<number, {offers: readonly Offer[]; skuOfDay: string | undefined}>();

  let ofDay: {date: string; sku: string | undefined} | undefined;
  /** Returns the product of the day by its SKU, which is the same in all stores of the retailer. */
  const skuOfDay = (storeId: number): string | undefined => {
    if (!getTime || retailerOf(storeId)?.slug !== PRODUCT_OF_DAY_RETAILER) return undefined;
    const {date} = townTime(getTime());
    if (ofDay?.date !== date) {
      const usual = [...initialOffersOf(storeId).values()].filter(
        ({goods, oldPrice, tiers}) =>
          goods.departmentId === PRODUCT_OF_DAY_DEPARTMENT.id &&
          goods.restriction === null &&
          oldPrice === null &&
          tiers.length === 0,
      );
      const pickFor = (day: string) => seededPick(`product of ${day}`, usual);
      const picked = usual.length > 0 ? pickFor(date) : undefined;
      // The random choice may be yesterday's product, but each day must have a different one.
      const isOld = picked && picked === pickFor(townTime(getTime() - DAY_MS).date);
      const next = isOld ? usual[(usual.indexOf(picked) + 1) % usual.length] : picked;
      ofDay = {date, sku: next?.goods.sku};
    }
    return ofDay.sku;
  };

  const priceToday = (offer: Offer, sku: string | undefined): Offer =>
    offer.goods.sku === sku
      ? {
          ...offer,
          price: Math.floor((offer.price * PRODUCT_OF_DAY_FACTOR) / 100) * 100,
          oldPrice: offer.price,
          isOfDay: true,
        }
      : offer;

  const currentOfferOf = (usual: Offer, sku: string | undefined): Offer => {
    const offer = priceToday(usual, sku);
    const change = changes.get(offer.id);
    if (!change) return offer;
    const left = Math.max(offer.left - change.taken, 0);
    const {price = offer.price} = change;
    const before = offer.oldPrice ?? offer.price;
    return {
      ...offer,
      left,
      price,
      oldPrice: before > price ? before : null,
      tiers: change.price ? [] : offer.tiers,
    };
  };

  const change = (offerId: number, updateChange: (before: Change) => Change) => {
    changes.set(offerId, updateChange(changes.get(offerId) ?? {taken: 0}));
    offered.delete(storeIdOf(offerId));
  };

  const giftOf = (storeId: number): Offer | undefined => {
    const retailer = retailerOf(storeId);
    const gift = retailer && giftAt(retailer, storeId);
    return gift && currentOfferOf(gift, skuOfDay(storeId));
  };

  const findOnShelf = (offerId: number): Offer | undefined => {
    const offer = initialOffersOf(storeIdOf(offerId)).get(offerId);
    return offer && currentOfferOf(offer, skuOfDay(offer.storeId));
  };

  const find = (offerId: number): Offer | undefined => {
    const offer = findOnShelf(offerId);
    if (offer) return offer;
    const gift = giftOf(storeIdOf(offerId));
    return gift?.id === offerId ? gift : undefined;
  };

  return {
    /** Returns everything that a store sells, in the order of its departments. */
    offers: (storeId: number): readonly Offer[] => {
      const sku = skuOfDay(storeId);
      const known = offered.get(storeId);
      if (known && known.skuOfDay === sku) return known.offers;
      const offers = [...initialOffersOf(storeId).values()].map(offer => currentOfferOf(offer, sku));
      offered.set(storeId, {offers, skuOfDay: sku});
      return offers;
    },
    /** Also finds gifts, which carts and orders can contain. */
    find,
    /** Returns the gift that the store adds to large orders. */
    giftOf,
    /** Finds a product in a store by its SKU. */
    findSku: (storeId: number, sku: string) => findOnShelf(offerIdOf(storeId, Number(sku))),
    /** Finds a product in a store by the retailer's own id. */
    findByRetailerSku: (storeId: number, retailerSku: string) => {
      const offer = find(offerIdOf(storeId, Number(retailerSku.split('-').at(-1))));
      return offer?.retailerSku === retailerSku ? offer : undefined;
    },
    /** Returns all sizes of the product that the store has, from small to large. */
    sizes: ({storeId, goods}: Offer): readonly Offer[] =>
      [...initialOffersOf(storeId).values()]
        .filter(other => other.goods.family === goods.family)
        .map(offer => currentOfferOf(offer, skuOfDay(storeId)))
        .toSorted((one, other) => one.goods.grams - other.goods.grams),
    categories: categoriesIn,
    /** Removes packs from the stock. Returns `false` if there aren't enough. */
    removeFromStock: (offerId: number, packs: number): boolean => {
      if ((find(offerId)?.left ?? 0) < packs) return false;
      change(offerId, before => ({...before, taken: before.taken + packs}));
      return true;
    },
    returnToStock: (offerId: number, packs: number) =>
      change(offerId, before => ({...before, taken: Math.max(before.taken - packs, 0)})),
    /** Changes the price of a pack, in kopecks, so that it differs from the one in a customer's cart. */
    setPrice: (offerId: number, price: number) => change(offerId, before => ({...before, price})),
  };
};

export type Shelves = ReturnType<typeof createShelves>;
