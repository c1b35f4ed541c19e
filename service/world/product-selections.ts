import type {
  MetadataAnswer,
  ProductsAnswer,
} from '../../packages/ads/fmodule-ads-product-selection/src/server';
import type {Offer} from './assortment';
import {type Asked, productAnswerOf} from './products';
import {appearanceOf, findRetailer} from './retailers';
import type {Shelves} from './shelves';
import {sortOffers, sortOptionsOf} from './sorting';
import {findStore} from './stores';

interface Selection {
  id: string;
  title: string;
  subtitle: string;
  /** Whose goods come first, and who pays for it. */
  maker: string;
  advertiser: string;
  /** How the names of what goes with them begin. */
  things: string;
  code: string;
}

const selections: readonly Selection[] = [
  {
    id: 'k-zimnemu-chayu',
    title: 'К\u00a0зимнему чаю',
    subtitle: 'Чай, кофе и\u00a0всё, что к\u00a0ним просится',
    maker: 'Тихий самовар',
    advertiser: 'ООО «Тихий самовар»',
    things: 'Чай|Какао|Печенье|Пряники|Вафли|Варенье|Мёд|Зефир|Пастила|Лимоны|Сахар',
    code: 'САМОВАР150',
  },
];

export const findSelection = (id: string): Selection | undefined =>
  selections.find(selection => selection.id === id);

/** What a store has of it: the maker's own goods first, unless the customer wants another order. */
const goodsOf = ({maker, things}: Selection, offers: readonly Offer[], sort: string): readonly Offer[] => {
  const names = things.split('|');
  const fitting = offers.filter(
    ({goods, left}) =>
      left > 0 &&
      !goods.restriction &&
      (goods.maker === maker || names.some(start => goods.name.startsWith(start))),
  );
  const sorted = sortOffers(fitting, sort);
  if (sort !== 'popularity') return sorted;
  const isOwn = ({goods}: Offer) => goods.maker === maker;
  return [...sorted.filter(isOwn), ...sorted.filter(offer => !isOwn(offer))];
};

interface AskedPage {
  storeId: number;
  sort: string;
  offset: number;
  limit: number;
}

/** One page of a selection, at the store's own prices. */
export const selectionPageOf = (
  selection: Selection,
  shelves: Shelves,
  {storeId, sort, offset, limit}: AskedPage,
  asked: Asked,
): ProductsAnswer => {
  const offers = goodsOf(selection, shelves.offers(storeId), sort);
  const retailer = findRetailer(findStore(storeId)?.retailerId ?? 0);
  const ofShop = retailer && {
    retailer: {
      id: retailer.id,
      name: retailer.name,
      appearance: {miniLogoImage: appearanceOf(retailer, asked.service).miniLogoImage},
    },
    store: {id: storeId, nextDelivery: null},
  };
  const shown = offers.slice(offset, offset + limit);
  return {
    entities: shown.map(offer => ({...productAnswerOf(offer, asked), ...ofShop})),
    promoBadges: [],
    meta: {productsOffset: offset + shown.length, limit, productsTotalCount: offers.length},
    sort: [...sortOptionsOf(sort)],
    facets: [],
  };
};

export const selectionHeadOf = (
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
