import type {Facet} from '../../packages/smodule-product-facets/src/facets';
import type {SortOption} from '../../packages/smodule-product-facets/src/sort';
import type {Offer} from './assortment';
import {ratingOf} from './reviews';

/** Keys of facets with the chosen values. */
export type Chosen = Readonly<Record<string, readonly string[]>>;

export const facetsOf = (_offers: readonly Offer[], _chosen: Chosen): readonly Facet[] => [];

export const filterOffers = (offers: readonly Offer[], chosen: Chosen): readonly Offer[] =>
  offers.filter(({oldPrice}) => oldPrice !== null || !chosen.discounted?.includes('1'));

const unitPriceOf = ({price, goods}: Offer) => price / goods.grams;

const keys: Readonly<Record<SortOption['key'], {name: string; rank: (offer: Offer) => number}>> = {
  popularity: {name: 'Сначала популярные', rank: ({goods}) => -(ratingOf(goods)?.count ?? 0)},
  price_asc: {name: 'Сначала дешевле', rank: ({price}) => price},
  price_desc: {name: 'Сначала дороже', rank: ({price}) => -price},
  unit_price_asc: {name: 'Сначала выгоднее', rank: unitPriceOf},
};

/**
 * Pages are cut from it one after the other, so nothing may change its place meanwhile: what is sold out stays where
 * it was, and goods that are equal go by their ids.
 */
export const sortOffers = (offers: readonly Offer[], key: string): readonly Offer[] => {
  const {rank} = keys[key as SortOption['key']] ?? keys.popularity;
  const ranks = new Map(offers.map(offer => [offer, rank(offer)]));
  return offers.toSorted((one, other) => ranks.get(one)! - ranks.get(other)! || one.id - other.id);
};

export const sortOptionsOf = (key: string): readonly SortOption[] =>
  Object.entries(keys).map(([own, {name}]) => ({
    key: own as SortOption['key'],
    name,
    order: own === 'price_desc' || own === 'popularity' ? 'desc' : 'asc',
    active: own === key,
  }));
