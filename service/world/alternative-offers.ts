import type {Offer} from './assortment';
import type {Shelves} from './shelves';
import {storesFor} from './stores';
import type {Point} from './town';

interface ProductQuery {
  sku: string;
  near: Point;
  /** The store whose offer the customer already sees. */
  storeId?: number;
}

/** Returns the same product in all other stores that deliver to this address, the cheapest first. */
export const alternativesOf = (shelves: Shelves, {sku, near, storeId}: ProductQuery): readonly Offer[] =>
  storesFor(near)
    .flatMap(({id}) => (id === storeId ? [] : (shelves.findSku(id, sku) ?? [])))
    .filter(({left}) => left > 0)
    .toSorted((one, other) => one.price - other.price);
