import {DAY_MS, townTime} from '../time';
import {categoriesOf, type Offer, offerIdOf, openShelves, type StoreCategory, storeIdOf} from './assortment';
import {pick} from './chance';
import {giftAt} from './gifts';
import {departments} from './goods';
import {findRetailer} from './retailers';
import type {Retailer} from './shop-model';
import {findStore} from './stores';

const retailerOf = (storeId: number) => findRetailer(findStore(storeId)?.retailerId ?? 0);

interface Change {
  /** Packs that customers have bought. */
  taken: number;
  price?: number;
}

/** This retailer has a product of the day with a discount. */
const DAY_SHOP = 'bodry-barsuk';
const DAY_DEPARTMENT = departments.sweets;
const DAY_PRICE = 0.88;

/** Caches the initial data of a store. It is the same after every reset. */
const cacheByStore = <T>(layOut: (retailer: Retailer, storeId: number) => T, nothing: T) => {
  const known = new Map<number, T>();
  return (storeId: number): T => {
    let laid = known.get(storeId);
    if (laid === undefined) {
      const retailer = retailerOf(storeId);
      laid = retailer ? layOut(retailer, storeId) : nothing;
      known.set(storeId, laid);
    }
    return laid;
  };
};
const shelvesOf = cacheByStore<ReadonlyMap<number, Offer>>(openShelves, new Map());
const categoriesIn = cacheByStore<readonly StoreCategory[]>(
  (retailer, storeId) => categoriesOf(retailer, shelvesOf(storeId).values()),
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
    if (!getTime || retailerOf(storeId)?.slug !== DAY_SHOP) return undefined;
    const {date} = townTime(getTime());
    if (ofDay?.date !== date) {
      const usual = [...shelvesOf(storeId).values()].filter(
        ({goods, oldPrice, tiers}) =>
          goods.departmentId === DAY_DEPARTMENT.id &&
          goods.restriction === null &&
          oldPrice === null &&
          tiers.length === 0,
      );
      const pickFor = (day: string) => pick(`product of ${day}`, usual);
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
          price: Math.floor((offer.price * DAY_PRICE) / 100) * 100,
          oldPrice: offer.price,
          isOfDay: true,
        }
      : offer;

  const now = (usual: Offer, sku: string | undefined): Offer => {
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

  const change = (offerId: number, with_: (before: Change) => Change) => {
    changes.set(offerId, with_(changes.get(offerId) ?? {taken: 0}));
    offered.delete(storeIdOf(offerId));
  };

  const giftOf = (storeId: number): Offer | undefined => {
    const retailer = retailerOf(storeId);
    const gift = retailer && giftAt(retailer, storeId);
    return gift && now(gift, skuOfDay(storeId));
  };

  const findOnShelf = (offerId: number): Offer | undefined => {
    const offer = shelvesOf(storeIdOf(offerId)).get(offerId);
    return offer && now(offer, skuOfDay(offer.storeId));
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
      const offers = [...shelvesOf(storeId).values()].map(offer => now(offer, sku));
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
    findArticle: (storeId: number, retailerSku: string) => {
      const offer = find(offerIdOf(storeId, Number(retailerSku.split('-').at(-1))));
      return offer?.retailerSku === retailerSku ? offer : undefined;
    },
    /** Returns all sizes of the product that the store has, from small to large. */
    sizes: ({storeId, goods}: Offer): readonly Offer[] =>
      [...shelvesOf(storeId).values()]
        .filter(other => other.goods.family === goods.family)
        .map(offer => now(offer, skuOfDay(storeId)))
        .toSorted((one, other) => one.goods.grams - other.goods.grams),
    categories: categoriesIn,
    /** Removes packs from the stock. Returns `false` if there aren't enough. */
    take: (offerId: number, packs: number): boolean => {
      if ((find(offerId)?.left ?? 0) < packs) return false;
      change(offerId, before => ({...before, taken: before.taken + packs}));
      return true;
    },
    putBack: (offerId: number, packs: number) =>
      change(offerId, before => ({...before, taken: Math.max(before.taken - packs, 0)})),
    /** Changes the price of a pack, in kopecks, so that it differs from the one in a customer's cart. */
    reprice: (offerId: number, price: number) => change(offerId, before => ({...before, price})),
  };
};

export type Shelves = ReturnType<typeof createShelves>;
