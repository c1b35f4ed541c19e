import {accountIdOf} from '../accounts';
import type {ServiceContext} from '../context';
import {uuidOf} from '../ids';
import type {Offer} from './assortment';
import {allCustomers} from './customers';
import {createPlacedOrders} from './placed-orders';
import {findRetailer} from './retailers';
import {createShelves, type Shelves} from './shelves';
import {storesFor} from './stores';
import type {Point} from './town';

const INITIAL_LIKED = 12;
const INITIAL_WISHED = 6;

export const sharingKeyOf = (accountId: string) => uuidOf(`wishlist ${accountId}`);

interface Lists {
  /** Ids of products, the newest first. */
  liked: readonly string[];
  wished: readonly string[];
}

const withSku = (skus: readonly string[], sku: string) => (skus.includes(sku) ? skus : [sku, ...skus]);
const withoutSku = (skus: readonly string[], sku: string) => skus.filter(other => other !== sku);

/** Favourites and wishlists. Customers with earlier orders start with some entries. */
export const createFavourites = (context: ServiceContext) => {
  const orders = context.store(createPlacedOrders);
  const shelves = context.store(createShelves);
  const known = new Map<string, Lists>();

  const boughtBy = (accountId: string): readonly string[] => [
    ...new Set(
      orders.current
        .ofAccount(accountId)
        .flatMap(({shipments}) => shipments)
        .flatMap(({lines}) => lines)
        .flatMap(({offerId}) => shelves.current.find(offerId)?.goods.sku ?? []),
    ),
  ];

  const listsOf = (accountId: string): Lists => {
    let lists = known.get(accountId);
    if (!lists) {
      const bought = allCustomers.some(customer => accountIdOf(customer) === accountId)
        ? boughtBy(accountId).toReversed()
        : [];
      lists = {
        liked: bought.slice(0, INITIAL_LIKED),
        wished: bought.slice(INITIAL_LIKED - 2, INITIAL_LIKED - 2 + INITIAL_WISHED),
      };
      known.set(accountId, lists);
    }
    return lists;
  };

  const change = (accountId: string, list: keyof Lists, sku: string, isIn: boolean) => {
    const lists = listsOf(accountId);
    known.set(accountId, {...lists, [list]: (isIn ? withSku : withoutSku)(lists[list], sku)});
  };

  return {
    listsOf,
    boughtBy,
    change,
    /** Returns the account that the wishlist belongs to. */
    findShared: (sharingKey: string): string | undefined =>
      [...known.keys(), ...allCustomers.map(accountIdOf)].find(id => sharingKeyOf(id) === sharingKey),
  };
};

export interface NearbyOffers {
  /** The best offer: in stock, then the cheapest. */
  offer: Offer;
  others: readonly Offer[];
}

/** Finds products in the stores that deliver to an address. Products that none of them sells are left out. */
export const findNearbyOffers = (
  shelves: Shelves,
  skus: readonly string[],
  near: Point,
): readonly NearbyOffers[] => {
  const stores = storesFor(near);
  return skus.flatMap(sku => {
    const [offer, ...others] = stores
      .flatMap(({id}) => shelves.findSku(id, sku) ?? [])
      .toSorted((one, other) => Number(other.left > 0) - Number(one.left > 0) || one.price - other.price);
    return offer ? [{offer, others}] : [];
  });
};

export const verticalKindOf = ({retailerId}: Pick<Offer, 'retailerId'>): 'grocery' | 'restaurant' =>
  findRetailer(retailerId)?.vertical === 'restaurant' ? 'restaurant' : 'grocery';
