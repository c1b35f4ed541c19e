import type * as z from '@lmco/core-schema';
import type {EntitiesResultDTOSchema} from '../../packages/goods/smodule-recommendations/src/server';
import type {StoreDTO} from '../../packages/shops/smodule-stores/src/server';
import {uuidOf} from '../ids';
import type {Offer} from './assortment';
import {photosAt} from './pictures';
import {productAnswerOf, type ResponseContext} from './products';
import {appearanceOf, findRetailer} from './retailers';
import {ratingOf} from './reviews';
import type {Shelves} from './shelves';
import type {Store} from './shop-model';

interface Collection {
  id: number;
  name: string;
  /** The beginnings of the names of its products, separated by "|". */
  namePrefixes: string;
}

/** Collections of products for an occasion. */
const collections: readonly Collection[] = [
  {
    id: 1,
    name: 'Завтрак без спешки',
    namePrefixes:
      'Хлопья овсяные|Мюсли|Каша овсяная|Яйцо|Хлеб тостовый|Йогурт греческий|Творог|Сырники|Бананы|Голубика|Клубника|Мёд|Молоко|Сыр творожный|Авокадо|Круассан|Кофе',
  },
  {
    id: 2,
    name: 'Паста на\u00a0ужин',
    namePrefixes:
      'Макароны|Соус песто|Томаты|Сыр твёрдый|Сыр моцарелла|Бекон|Фарш|Сливки питьевые|Базилик|Масло оливковое|Чеснок|Креветки|Оливки',
  },
  {
    id: 3,
    name: 'К\u00a0чаю',
    namePrefixes: 'Чай|Печенье|Пряники|Вафли|Лимоны|Варенье|Конфеты|Торт|Пастила|Шоколад|Мёд|Зефир|Пирожное',
  },
  {
    id: 4,
    name: 'Печём дома',
    namePrefixes:
      'Мука|Яйцо|Разрыхлитель|Сахар|Масло сливочное|Какао-порошок|Изюм|Бумага для выпечки|Кефир|Молоко|Сметана|Яблоки',
  },
  {
    id: 5,
    name: 'Шашлык и\u00a0гриль',
    namePrefixes:
      'Шашлык|Стейк говяжий|Свинина|Рёбра|Баранина|Сардельки|Лаваш|Лепёшка|Кетчуп|Горчица|Лук красный|Баклажаны|Перец сладкий|Томаты|Квас|Морс',
  },
];

const MIN_PRODUCTS = 6;
const PICTURES_SHOWN = 4;

const isUnrestricted = ({left, goods}: Offer) => left > 0 && !goods.restriction;

/** Cache by name of the product. */
const prefixCache = new Map(collections.map(({id}) => [id, new Map<string, number>()]));

/** Returns the position of the product in `namePrefixes`, or -1. */
const prefixIndexOf = ({id, namePrefixes}: Collection, goods: string): number => {
  const places = prefixCache.get(id)!;
  const known = places.get(goods);
  if (known !== undefined) return known;
  const place = namePrefixes.split('|').findIndex(start => goods.startsWith(start));
  places.set(goods, place);
  return place;
};

/** Returns a store's products for a collection: first the most popular one of each kind, then the others. */
const goodsOf = (collection: Collection, storeId: number, shelves: Shelves): readonly Offer[] => {
  const count = collection.namePrefixes.split('|').length;
  const countsByPrefix = new Map<number, number>();
  return shelves
    .offers(storeId)
    .flatMap(offer => {
      const prefixIndex = isUnrestricted(offer) ? prefixIndexOf(collection, offer.goods.name) : -1;
      return prefixIndex < 0 ? [] : [{offer, prefixIndex}];
    })
    .toSorted(
      (one, other) => (ratingOf(other.offer.goods)?.count ?? 0) - (ratingOf(one.offer.goods)?.count ?? 0),
    )
    .map(({offer, prefixIndex}) => {
      const productRank = countsByPrefix.get(prefixIndex) ?? 0;
      countsByPrefix.set(prefixIndex, productRank + 1);
      return {offer, rank: productRank * count + prefixIndex};
    })
    .toSorted((one, other) => one.rank - other.rank)
    .map(({offer}) => offer);
};

/** Blocks for the main screen: each collection with some pictures and the stores that have it. */
export const collectionBlocksOf = (
  stores: readonly Store[],
  shelves: Shelves,
  answerOf: (store: Store) => StoreDTO,
  service: string,
) =>
  collections.flatMap(collection => {
    const storesWithEnough = stores
      .map(store => ({store, offers: goodsOf(collection, store.id, shelves)}))
      .filter(({offers}) => new Set(offers.map(({goods}) => goods.family)).size >= MIN_PRODUCTS);
    const [best] = storesWithEnough;
    if (!best) return [];
    return [
      {
        blockId: collection.id,
        name: collection.name,
        reqId: uuidOf(`collection ${collection.id}`),
        media: best.offers
          .slice(0, PICTURES_SHOWN)
          .map(({goods}) => ({images: photosAt(service, goods.picture).slice(0, 1)})),
        stores: storesWithEnough.map(({store}) => {
          const {nextDelivery, minimumOrderAmount, deliveryForecastText} = answerOf(store);
          const retailer = findRetailer(store.retailerId)!;
          return {
            store: {
              id: store.id,
              deliveryConditionsInformation: {
                minimumOrderAmount,
                nextDelivery: nextDelivery && {...nextDelivery, deliveryForecastText},
              },
            },
            retailer: {id: retailer.id, name: retailer.name, appearance: appearanceOf(retailer, service)},
          };
        }),
      },
    ];
  });

type CollectionPage = z.infer<typeof EntitiesResultDTOSchema.shape>;

/** Returns one page of a store's products for a collection. */
export const collectionPageOf = (
  shelves: Shelves,
  {blockId, storeId, offset, limit}: {blockId: number; storeId: number; offset: number; limit: number},
  responseContext: ResponseContext,
): CollectionPage => {
  const reqId = uuidOf(`collection ${blockId} ${storeId} ${offset}`);
  const collection = collections.find(({id}) => id === blockId);
  const offers = collection ? goodsOf(collection, storeId, shelves) : [];
  if (offers.length === 0) return {reqId, blocks: [], promoBadges: []};
  const currentPage = Math.floor(offset / limit) + 1;
  const totalPages = Math.ceil(offers.length / limit);
  return {
    reqId,
    blocks: [
      {
        media: offers.slice(offset, offset + limit).map(offer => productAnswerOf(offer, responseContext)),
        ext: {
          paging: {
            currentPage,
            nextPage: currentPage < totalPages ? currentPage + 1 : null,
            totalPages,
            perPage: limit,
            totalCount: offers.length,
          },
        },
      },
    ],
    promoBadges: [],
  };
};
