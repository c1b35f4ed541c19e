/*
 * Sorts offers by one of four orders and lists these orders with the active one marked. Both
 * functions pass their key through the same fallback to popularity, so the marked option is the
 * one that the sorting uses.
 */
import type {SortOption} from '../../packages/catalogue/smodule-product-facets/src/sort';
import type {Offer} from './assortment';
import {ratingOf} from './reviews';

interface SortOrder {
  name: string;
  order: SortOption['order'];
  /**
   * Lower ranks come first, so descending orders negate their value. `order` only describes the
   * direction and doesn't affect the sorting.
   */
  rank: (offer: Offer) => number;
}

const sortOrders: Readonly<Record<SortOption['key'], SortOrder>> = {
  popularity: {
    name: 'Сначала популярные',
    order: 'desc',
    rank: ({goods}) => -(ratingOf(goods)?.count ?? 0),
  },
  price_asc: {name: 'Сначала дешевле', order: 'asc', rank: ({price}) => price},
  price_desc: {name: 'Сначала дороже', order: 'desc', rank: ({price}) => -price},
  unit_price_asc: {
    name: 'Сначала выгодные за\u00a0кг и\u00a0литр',
    order: 'asc',
    // Kopecks per gram: 20000 for 500 g gives 40.
    rank: ({price, goods}) => price / goods.grams,
  },
};

const keyOf = (key: string): SortOption['key'] =>
  key in sortOrders ? (key as SortOption['key']) : 'popularity';

/**
 * Sorts products. The result is split into pages, so the order must be stable: sold-out products keep their
 * position, and equal ones are sorted by id.
 */
export const sortOffers = (offers: readonly Offer[], key: string): readonly Offer[] => {
  const {rank} = sortOrders[keyOf(key)];
  // Each rank is calculated once, not at every comparison.
  const ranks = new Map(offers.map(offer => [offer, rank(offer)]));
  return offers.toSorted((one, other) => ranks.get(one)! - ranks.get(other)! || one.id - other.id);
};

export const sortOptionsOf = (key: string): readonly SortOption[] =>
  Object.entries(sortOrders).map(([own, {name, order}]) => ({
    key: own as SortOption['key'],
    name,
    order,
    active: own === keyOf(key),
  }));
