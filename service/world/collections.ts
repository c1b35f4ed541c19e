import type * as z from '@lmco/core-schema';
import type {EntitiesResultDTOSchema} from '../../packages/goods/smodule-recommendations/src/server';
import type {StoreDTO} from '../../packages/shops/smodule-stores/src/server';
import {uuidOf} from '../ids';
import type {Offer} from './assortment';
import {photosAt} from './pictures';
import {type Asked, productAnswerOf} from './products';
import {appearanceOf, findRetailer} from './retailers';
import {ratingOf} from './reviews';
import type {Shelves} from './shelves';
import type {Store} from './shop-model';

interface Collection {
  id: number;
  name: string;
  /** How the names of its products start, separated by "|". */
  things: string;
}

/** Collections of products for an occasion. */
const collections: readonly Collection[] = [
  {
    id: 1,
    name: 'Завтрак без спешки',
    things:
      'Хлопья овсяные|Мюсли|Каша овсяная|Яйцо|Хлеб тостовый|Йогурт греческий|Творог|Сырники|Бананы|Голубика|Клубника|Мёд|Молоко|Сыр творожный|Авокадо|Круассан|Кофе',
  },
  {
    id: 2,
    name: 'Паста на\u00a0ужин',
    things:
      'Макароны|Соус песто|Томаты|Сыр твёрдый|Сыр моцарелла|Бекон|Фарш|Сливки питьевые|Базилик|Масло оливковое|Чеснок|Креветки|Оливки',
  },
  {
    id: 3,
    name: 'К\u00a0чаю',
    things: 'Чай|Печенье|Пряники|Вафли|Лимоны|Варенье|Конфеты|Торт|Пастила|Шоколад|Мёд|Зефир|Пирожное',
  },
  {
    id: 4,
    name: 'Печём дома',
    things:
      'Мука|Яйцо|Разрыхлитель|Сахар|Масло сливочное|Какао-порошок|Изюм|Бумага для выпечки|Кефир|Молоко|Сметана|Яблоки',
  },
  {
    id: 5,
    name: 'Шашлык и\u00a0гриль',
    things:
      'Шашлык|Стейк говяжий|Свинина|Рёбра|Баранина|Сардельки|Лаваш|Лепёшка|Кетчуп|Горчица|Лук красный|Баклажаны|Перец сладкий|Томаты|Квас|Морс',
  },
];

const ENOUGH = 6;
const PICTURES = 4;

const mayOffer = ({left, goods}: Offer) => left > 0 && !goods.restriction;

/** Cache by name of the product. */
const found = new Map(collections.map(({id}) => [id, new Map<string, number>()]));

/** Returns the position of the product in `things`, or -1. */
const thingOf = ({id, things}: Collection, goods: string): number => {
  const places = found.get(id)!;
  const known = places.get(goods);
  if (known !== undefined) return known;
  const place = things.split('|').findIndex(start => goods.startsWith(start));
  places.set(goods, place);
  return place;
};

/** Returns a store's products for a collection: first the most popular one of each kind, then the others. */
const goodsOf = (collection: Collection, storeId: number, shelves: Shelves): readonly Offer[] => {
  const count = collection.things.split('|').length;
  const turns = new Map<number, number>();
  return shelves
    .offers(storeId)
    .flatMap(offer => {
      const thing = mayOffer(offer) ? thingOf(collection, offer.goods.name) : -1;
      return thing < 0 ? [] : [{offer, thing}];
    })
    .toSorted(
      (one, other) => (ratingOf(other.offer.goods)?.count ?? 0) - (ratingOf(one.offer.goods)?.count ?? 0),
    )
    .map(({offer, thing}) => {
      const turn = turns.get(thing) ?? 0;
      turns.set(thing, turn + 1);
      return {offer, rank: turn * count + thing};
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
    const having = stores
      .map(store => ({store, offers: goodsOf(collection, store.id, shelves)}))
      .filter(({offers}) => new Set(offers.map(({goods}) => goods.family)).size >= ENOUGH);
    const [best] = having;
    if (!best) return [];
    return [
      {
        blockId: collection.id,
        name: collection.name,
        reqId: uuidOf(`collection ${collection.id}`),
        media: best.offers
          .slice(0, PICTURES)
          .map(({goods}) => ({images: photosAt(service, goods.picture).slice(0, 1)})),
        stores: having.map(({store}) => {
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
  asked: Asked,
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
        media: offers.slice(offset, offset + limit).map(offer => productAnswerOf(offer, asked)),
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
