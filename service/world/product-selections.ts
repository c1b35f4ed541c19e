import type {
  MetadataAnswer,
  ProductsAnswer,
} from '../../packages/ads/fmodule-ads-product-selection/src/server';
import type {Offer} from './assortment';
import {type ChosenFilters, facetsOf, filterOffers, sortOffers, sortOptionsOf} from './facets';
import {storeInfoOf} from './listings';
import {productAnswerOf, type ResponseContext} from './products';
import {findRetailer} from './retailers';
import type {Shelves} from './shelves';
import {findStore, storesFor} from './stores';
import type {Point} from './town';

interface Selection {
  id: string;
  title: string;
  subtitle: string;
  /** The maker that pays for the collection. Its products come first. */
  maker: string;
  advertiser: string;
  /** The beginnings of the names of other matching products, separated by "|". */
  namePrefixes: string;
  code: string;
}

const selections: readonly Selection[] = [
  {
    id: 'k-zimnemu-chayu',
    title: 'К\u00a0зимнему чаю',
    subtitle: 'Чай, кофе и\u00a0всё, что к\u00a0ним просится',
    maker: 'Тихий самовар',
    advertiser: 'ООО «Тихий самовар»',
    namePrefixes: 'Чай|Какао|Печенье|Пряники|Вафли|Варенье|Мёд|Зефир|Пастила|Лимоны|Сахар',
    code: 'САМОВАР150',
  },
];

export const findSelection = (id: string): Selection | undefined =>
  selections.find(selection => selection.id === id);

/** Returns the products of a store that belong to the collection. */
const goodsOf = ({maker, namePrefixes}: Selection, offers: readonly Offer[]): readonly Offer[] => {
  const names = namePrefixes.split('|');
  return offers.filter(
    ({goods, left}) =>
      left > 0 &&
      !goods.restriction &&
      (goods.maker === maker || names.some(start => goods.name.startsWith(start))),
  );
};

/** The maker's own products come first, unless the customer has chosen another order. */
const sortGoods = ({maker}: Selection, offers: readonly Offer[], sort: string): readonly Offer[] => {
  const sorted = sortOffers(offers, sort);
  if (sort !== 'popularity') return sorted;
  const isOwn = ({goods}: Offer) => goods.maker === maker;
  return [...sorted.filter(isOwn), ...sorted.filter(offer => !isOwn(offer))];
};

/**
 * Without restaurants, because dishes don't fit among other products, and all their categories are called
 * "Меню".
 */
const storeIdsNear = (near: Point): readonly number[] =>
  storesFor(near)
    .filter(({retailerId}) => findRetailer(retailerId)?.vertical !== 'restaurant')
    .map(({id}) => id);

interface SelectionPageQuery {
  storeId: number;
  /** If there is no store, all stores near this point are searched. */
  near?: Point | undefined;
  sort: string;
  chosen: ChosenFilters;
  offset: number;
  limit: number;
}

/** Returns one page of a collection, with the prices of each store. */
export const selectionPageOf = (
  selection: Selection,
  shelves: Shelves,
  {storeId, near, sort, chosen, offset, limit}: SelectionPageQuery,
  responseContext: ResponseContext,
): ProductsAnswer => {
  const storeIds = storeId || !near ? [storeId] : storeIdsNear(near);
  const all = goodsOf(
    selection,
    storeIds.flatMap(id => shelves.offers(id)),
  );
  const offers = sortGoods(selection, filterOffers(all, chosen), sort);
  const shown = offers.slice(offset, offset + limit);
  return {
    entities: shown.map(offer => {
      const store = findStore(offer.storeId)!;
      return {
        ...productAnswerOf(offer, responseContext),
        ...storeInfoOf(store, near ?? store.house.point, responseContext, 'by_courier'),
      };
    }),
    promoBadges: [],
    meta: {productsOffset: offset + shown.length, limit, productsTotalCount: offers.length},
    sort: [...sortOptionsOf(sort)],
    facets: [...facetsOf(all, chosen)],
  };
};

export const selectionMetadataOf = (
  {id, title, subtitle, advertiser, code}: Selection,
  service: string,
): MetadataAnswer => ({
  data: {
    title,
    subtitle,
    promocode: code,
    termsUrl: `${service}/advertisers/${id}/rules`,
    ordClientName: advertiser,
    ordCreativeMarker: `2Vt${id.replaceAll('-', '')}`,
    ordDescription: `${advertiser}, Казань`,
    ordDescriptionLink: null,
    creativeAttribute: '',
    ageRestriction: null,
  },
});
