import type {
  RecommendationBlocksAnswer,
  RecommendationsAllAnswer,
  RecsProductDTO,
} from '../../packages/goods/smodule-recommendations/src/server';
import {uuidOf} from '../ids';
import type {Offer} from './assortment';
import {chance} from './chance';
import type {Goods} from './goods/model';
import type {PlacedOrder} from './placed-order';
import {type Asked, productAnswerOf} from './products';
import {appearanceOf, findRetailer} from './retailers';
import type {Shelves} from './shelves';
import {sortOffers} from './sorting';
import {findStore, storesFor} from './stores';
import {companionsOf} from './together';
import type {Point} from './town';

export interface AskedRecommendations {
  place: string;
  storeId?: number | undefined;
  near?: Point | undefined;
  /** What the recommended goods are to go with, or to be like. */
  skus: readonly string[];
  blockId?: number | undefined;
  /** Orders of the customer, the newest first. */
  orders: readonly PlacedOrder[];
  offset: number;
  limit: number;
  maxCount: number;
}

/** By these numbers apps know three of the blocks. */
const BLOCK = {bought: 101, novelties: 102, popular: 108, cheaper: 110, together: 120, liked: 130} as const;

interface Block {
  id: number;
  name: string;
  algorithm: string;
  offers: readonly Offer[];
}

/** Nobody is talked into what not everybody may buy. */
const mayOffer = ({left, goods}: Offer) => left > 0 && !goods.restriction;

/** Of one kind of goods only the best liked stands in the row: five sorts of milk say nothing. */
const mixed = (offers: readonly Offer[], perCategory = 2): readonly Offer[] => {
  const counts = new Map<number, number>();
  const lines = new Set<string>();
  return offers.filter(({goods}) => {
    const count = counts.get(goods.categoryId) ?? 0;
    if (count >= perCategory || lines.has(goods.line)) return false;
    counts.set(goods.categoryId, count + 1);
    lines.add(goods.line);
    return true;
  });
};

/** What most baskets hold: vegetables and fruit, milk, bread, meat, sweets and drinks. */
const EVERYDAY = [10, 11, 12, 13, 18, 20];

/** The best liked of every everyday department in turn, then all others: salt has many friends, but nobody comes for it. */
const popularOf = (liked: readonly Offer[]): readonly Offer[] => {
  const shelves = EVERYDAY.map(id => mixed(liked.filter(({goods}) => goods.departmentId === id)));
  const longest = Math.max(...shelves.map(({length}) => length));
  const inTurn = Array.from({length: longest}, (_, place) => shelves.flatMap(shelf => shelf[place] ?? []));
  return withoutRepeats([...inTurn.flat(), ...mixed(liked)]);
};

const withoutRepeats = (offers: readonly Offer[]): readonly Offer[] => [
  ...new Map(offers.map(offer => [offer.id, offer])).values(),
];

/** A dish goes with a drink, a soup or a dessert: with something of every other part of the menu. */
const fromRestOfMenu = (goods: readonly Goods[], offers: readonly Offer[]): readonly Offer[] => {
  const had = new Set(goods.map(({categoryId}) => categoryId));
  return mixed(offers.filter(offer => !had.has(offer.goods.categoryId)));
};

/** What the customer had from a store before, the most often ordered first. */
const boughtIn = (
  storeId: number,
  orders: readonly PlacedOrder[],
  liked: readonly Offer[],
): readonly Offer[] => {
  const times = new Map<number, number>();
  for (const {lines} of orders.flatMap(({shipments}) =>
    shipments.filter(shipment => shipment.storeId === storeId),
  ))
    for (const {offerId} of lines) times.set(offerId, (times.get(offerId) ?? 0) + 1);
  return liked
    .filter(({id}) => times.has(id))
    .toSorted((one, other) => times.get(other.id)! - times.get(one.id)!);
};

/** How much a thing is like another one: the same kind by another maker or taste comes first, then what costs alike. */
const likenessTo = (wanted: Offer) => (offer: Offer) => {
  const {goods} = offer;
  const sameLine = goods.line === wanted.goods.line ? 2 : 0;
  const sameKind = goods.name.split(' ')[0] === wanted.goods.name.split(' ')[0] ? 2 : 0;
  return sameLine + sameKind - Math.abs(Math.log(offer.price / wanted.price));
};

const similarTo = (wanted: readonly Offer[], offers: readonly Offer[]): readonly Offer[] =>
  withoutRepeats(
    wanted.flatMap(one => {
      const likeness = likenessTo(one);
      return offers
        .filter(({goods}) => goods.categoryId === one.goods.categoryId && goods.family !== one.goods.family)
        .toSorted((a, b) => likeness(b) - likeness(a) || a.id - b.id);
    }),
  );

/** Everything that can be recommended in a store, by the block in which it stands. */
const blocksOf = (shelves: Shelves, storeId: number, asked: AskedRecommendations) => {
  const atHand = asked.skus.flatMap(sku => shelves.findSku(storeId, sku) ?? []);
  const goods = atHand.map(offer => offer.goods);
  const taken = new Set(atHand.map(({id}) => id));
  const liked = sortOffers(shelves.offers(storeId).filter(mayOffer), 'popularity').filter(
    ({id}) => !taken.has(id),
  );
  const bought = boughtIn(storeId, asked.orders, liked);
  const isMenu = Boolean(findRetailer(findStore(storeId)!.retailerId)?.menu);

  const together = (): readonly Offer[] =>
    isMenu ? fromRestOfMenu(goods, liked) : companionsOf(goods, liked).map(({offer}) => offer);
  /** Once there is nothing more to say of the goods at hand, what the customer likes, and then everybody. */
  const withFavourites = (first: readonly Offer[]) =>
    withoutRepeats([...first, ...bought, ...popularOf(liked)]);

  const block = (id: number, name: string, algorithm: string, offers: readonly Offer[]): Block => ({
    id,
    name,
    algorithm,
    offers,
  });
  return {
    bought: () => block(BLOCK.bought, 'Уже покупали', 'personal', bought),
    novelties: () =>
      block(
        BLOCK.novelties,
        'Новинки',
        'new',
        mixed(liked.filter(offer => chance(`${offer.goods.line} is new`) < 0.08)),
      ),
    popular: () => block(BLOCK.popular, 'Сейчас нарасхват', 'popular', popularOf(liked)),
    cheaper: () =>
      block(
        BLOCK.cheaper,
        'Скидки для вас',
        'promo',
        mixed(
          liked
            .filter(({oldPrice}) => oldPrice !== null)
            .toSorted((one, other) => one.price / one.oldPrice! - other.price / other.oldPrice!),
          3,
        ),
      ),
    together: () =>
      block(BLOCK.together, isMenu ? 'Дополнить заказ' : 'С этим берут', 'complementary', together()),
    liked: () => block(BLOCK.liked, 'Стоит присмотреться', 'personal', withFavourites(together())),
    lastChance: () =>
      block(
        BLOCK.cheaper,
        'Добавить к заказу?',
        'promo',
        // The cart has shown what goes with its goods already.
        withoutRepeats([...mixed(liked.filter(({oldPrice}) => oldPrice !== null)), ...mixed(liked)]),
      ),
    similar: () => block(BLOCK.liked, 'Похожие', 'substitute', similarTo(atHand, liked)),
  };
};

type Blocks = ReturnType<typeof blocksOf>;

const SHOP_PAGE = (blocks: Blocks) => [
  blocks.bought(),
  blocks.cheaper(),
  blocks.popular(),
  blocks.novelties(),
];

/** What stands at a place of the app; the first one is its whole list. */
const places: Readonly<Record<string, (blocks: Blocks) => readonly Block[]>> = {
  main: SHOP_PAGE,
  catalog: blocks => [blocks.liked(), blocks.cheaper()],
  product_card: blocks => [blocks.together()],
  order_completed: blocks => [blocks.together(), blocks.cheaper()],
  cart_before_checkout: blocks => [blocks.lastChance()],
  card_substitute: blocks => [blocks.similar()],
  card_complementary: blocks => [blocks.together()],
};

const blocksAt = (shelves: Shelves, storeId: number, asked: AskedRecommendations): readonly Block[] => {
  const blocks = blocksOf(shelves, storeId, asked);
  return (places[asked.place] ?? (({liked}) => [liked()]))(blocks);
};

const inWords = (number: number | null | undefined) => String(number ?? 0);

/** The service of recommendations writes its numbers as text. */
const mediaOf = (offer: Offer, asked: Asked) => {
  const {price, unitPrice, originalPrice, originalUnitPrice, discount, volume, ...product} = productAnswerOf(
    offer,
    asked,
  );
  const retailer = findRetailer(offer.retailerId)!;
  return {
    ...product,
    price: inWords(price),
    unitPrice: inWords(unitPrice),
    originalPrice: inWords(originalPrice),
    originalUnitPrice: inWords(originalUnitPrice),
    discount: inWords(discount),
    volume: inWords(volume),
    retailerVertical: retailer.vertical,
    retailerAppearance: {miniLogoImage: appearanceOf(retailer, asked.service).miniLogoImage},
    // The texts above are read as numbers.
  } as unknown as RecsProductDTO;
};

const cut = ({offers}: Block, {offset, limit, maxCount}: AskedRecommendations) => {
  const all = offers.slice(0, maxCount || undefined);
  const end = offset + limit;
  return {
    shown: all.slice(offset, end),
    paging: {
      currentPage: Math.floor(offset / limit) + 1,
      nextPage: end < all.length ? Math.floor(end / limit) + 1 : null,
      totalPages: Math.ceil(all.length / limit),
      perPage: limit,
      totalCount: all.length,
    },
  };
};

const extOf = ({algorithm}: Block, paging: ReturnType<typeof cut>['paging']) => ({
  paging,
  recommendationType: algorithm,
  recommendationVersion: 'town-1',
  paidRecsIds: [],
  auctions: [],
});

/** Without a store, the one nearest to the customer of each of a few shops has a block. */
const nearestShops = (near: Point | undefined) => {
  const retailers = new Set<number>();
  return (near ? storesFor(near) : [])
    .filter(({retailerId, isPickupPoint}) => {
      if (isPickupPoint || retailers.has(retailerId) || findRetailer(retailerId)?.menu) return false;
      return retailers.add(retailerId);
    })
    .slice(0, 4);
};

/** The blocks of a place, each with the first page of its goods. */
export const recommendationBlocksOf = (
  shelves: Shelves,
  ask: AskedRecommendations,
  asked: Asked,
): RecommendationBlocksAnswer => {
  const {storeId} = ask;
  const blocks = storeId
    ? // Below the blocks of the catalogue stands the whole list of the first.
      blocksAt(shelves, storeId, ask).slice(ask.place === 'catalog' ? 1 : 0)
    : nearestShops(ask.near).map(({id, retailerId}) => ({
        ...blocksOf(shelves, id, ask).popular(),
        id,
        name: findRetailer(retailerId)!.name,
      }));
  return {
    blocks: blocks
      .filter(({offers}) => offers.length > 2)
      .map((block, position) => {
        const {shown, paging} = cut(block, ask);
        return {
          blockId: block.id,
          name: block.name,
          reqId: uuidOf(`recommendations ${ask.place} ${storeId} ${block.id} ${asked.now}`),
          position: position + 1,
          backgroundImage: null,
          backgroundColor: null,
          media: shown.map(offer => mediaOf(offer, asked)),
          ext: extOf(block, paging),
        };
      }),
  };
};

/** One page of all that is recommended at a place, or of one of its blocks. */
export const recommendationsOf = (
  shelves: Shelves,
  ask: AskedRecommendations,
  asked: Asked,
): RecommendationsAllAnswer => {
  const {blockId} = ask;
  const storeId = ask.storeId ?? (blockId && findStore(blockId) ? blockId : nearestShops(ask.near)[0]?.id);
  const blocks = storeId ? blocksAt(shelves, storeId, ask) : [];
  const block = blocks.find(({id}) => id === blockId) ?? blocks[0];
  if (!block) return {name: null, reqId: null, products: [], ext: null, meta: {offset: 0, nextPage: null}};
  const {shown, paging} = cut(block, ask);
  return {
    name: block.name,
    reqId: uuidOf(`recommendations ${ask.place} ${storeId} ${block.id} ${asked.now}`),
    products: shown.map(offer => mediaOf(offer, asked)),
    ext: extOf(block, paging),
    meta: {offset: ask.offset + shown.length, nextPage: paging.nextPage},
  };
};
