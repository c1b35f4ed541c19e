import type {
  RecommendationBlocksAnswer,
  RecommendationsAllAnswer,
  RecsProductDTO,
} from '../../packages/goods/smodule-recommendations/src/server';
import {uuidOf} from '../ids';
import type {Offer} from './assortment';
import type {Goods} from './goods/model';
import {matchingProductsOf} from './matching-products';
import type {PlacedOrder} from './placed-order';
import {productAnswerOf, type ResponseContext} from './products';
import {appearanceOf, findRetailer} from './retailers';
import {seededRandom} from './seeded-random';
import type {Shelves} from './shelves';
import {sortOffers} from './sorting';
import {findStore, storesFor} from './stores';
import type {Point} from './town';

export interface RecommendationQuery {
  place: string;
  storeId?: number | undefined;
  near?: Point | undefined;
  /** The products that the recommendations should match or resemble. */
  skus: readonly string[];
  blockId?: number | undefined;
  /** The customer's orders, the newest first. */
  orders: readonly PlacedOrder[];
  offset: number;
  limit: number;
  maxCount: number;
}

/** Ids of the blocks. The app has special behaviour for three of them. */
const BLOCK = {bought: 101, novelties: 102, popular: 108, cheaper: 110, together: 120, liked: 130} as const;

interface Block {
  id: number;
  name: string;
  algorithm: string;
  offers: readonly Offer[];
}

/** Products with restrictions are never recommended. */
const isUnrestricted = ({left, goods}: Offer) => left > 0 && !goods.restriction;

/** Limits the number of products per category, because several similar kinds of milk aren't useful. */
const limitPerCategory = (offers: readonly Offer[], perCategory = 2): readonly Offer[] => {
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

/** Departments that most carts contain: fruit and vegetables, dairy, bread, meat, sweets and drinks. */
const EVERYDAY = [10, 11, 12, 13, 18, 20];

/**
 * Alternates between the most popular products of the everyday departments, then lists all others. Otherwise,
 * basics with many reviews such as salt would come first.
 */
const popularOf = (liked: readonly Offer[]): readonly Offer[] => {
  const shelves = EVERYDAY.map(id => limitPerCategory(liked.filter(({goods}) => goods.departmentId === id)));
  const longest = Math.max(...shelves.map(({length}) => length));
  const inTurn = Array.from({length: longest}, (_, place) => shelves.flatMap(shelf => shelf[place] ?? []));
  return withoutRepeats([...inTurn.flat(), ...limitPerCategory(liked)]);
};

const withoutRepeats = (offers: readonly Offer[]): readonly Offer[] => [
  ...new Map(offers.map(offer => [offer.id, offer])).values(),
];

/** For restaurants: recommends dishes from the other sections of the menu, such as a drink or dessert. */
const fromOtherMenuSections = (goods: readonly Goods[], offers: readonly Offer[]): readonly Offer[] => {
  const givenCategories = new Set(goods.map(({categoryId}) => categoryId));
  return limitPerCategory(offers.filter(offer => !givenCategories.has(offer.goods.categoryId)));
};

/** Returns what the customer has bought in a store before, the most frequent first. */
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

/**
 * Rates how similar a product is. The same product of another maker or variety is the most similar, then
 * products with a similar price.
 */
const similarityTo = (wanted: Offer) => (offer: Offer) => {
  const {goods} = offer;
  const sameLine = goods.line === wanted.goods.line ? 2 : 0;
  const sameKind = goods.name.split(' ')[0] === wanted.goods.name.split(' ')[0] ? 2 : 0;
  return sameLine + sameKind - Math.abs(Math.log(offer.price / wanted.price));
};

const similarTo = (wanted: readonly Offer[], offers: readonly Offer[]): readonly Offer[] =>
  withoutRepeats(
    wanted.flatMap(one => {
      const similarity = similarityTo(one);
      return offers
        .filter(({goods}) => goods.categoryId === one.goods.categoryId && goods.family !== one.goods.family)
        .toSorted((a, b) => similarity(b) - similarity(a) || a.id - b.id);
    }),
  );

/** Returns all recommendations of a store, by block. */
const blocksOf = (shelves: Shelves, storeId: number, query: RecommendationQuery) => {
  const givenOffers = query.skus.flatMap(sku => shelves.findSku(storeId, sku) ?? []);
  const goods = givenOffers.map(offer => offer.goods);
  const taken = new Set(givenOffers.map(({id}) => id));
  const liked = sortOffers(shelves.offers(storeId).filter(isUnrestricted), 'popularity').filter(
    ({id}) => !taken.has(id),
  );
  const bought = boughtIn(storeId, query.orders, liked);
  const isMenu = Boolean(findRetailer(findStore(storeId)!.retailerId)?.menu);

  const together = (): readonly Offer[] =>
    isMenu ? fromOtherMenuSections(goods, liked) : matchingProductsOf(goods, liked).map(({offer}) => offer);
  /** After the matching products, adds the customer's favourites and popular products. */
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
        limitPerCategory(liked.filter(offer => seededRandom(`${offer.goods.line} is new`) < 0.08)),
      ),
    popular: () => block(BLOCK.popular, 'Сейчас нарасхват', 'popular', popularOf(liked)),
    cheaper: () =>
      block(
        BLOCK.cheaper,
        'Скидки для вас',
        'promo',
        limitPerCategory(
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
        // The cart has already shown matching products.
        withoutRepeats([
          ...limitPerCategory(liked.filter(({oldPrice}) => oldPrice !== null)),
          ...limitPerCategory(liked),
        ]),
      ),
    similar: () => block(BLOCK.liked, 'Похожие', 'substitute', similarTo(givenOffers, liked)),
  };
};

type Blocks = ReturnType<typeof blocksOf>;

const storePageBlocks = (blocks: Blocks) => [
  blocks.bought(),
  blocks.cheaper(),
  blocks.popular(),
  blocks.novelties(),
];

/** The blocks on each screen. The first one is also the screen's complete list. */
const blocksByScreen: Readonly<Record<string, (blocks: Blocks) => readonly Block[]>> = {
  main: storePageBlocks,
  catalog: blocks => [blocks.liked(), blocks.cheaper()],
  product_card: blocks => [blocks.together()],
  order_completed: blocks => [blocks.together(), blocks.cheaper()],
  cart_before_checkout: blocks => [blocks.lastChance()],
  card_substitute: blocks => [blocks.similar()],
  card_complementary: blocks => [blocks.together()],
};

const blocksAt = (shelves: Shelves, storeId: number, query: RecommendationQuery): readonly Block[] => {
  const blocks = blocksOf(shelves, storeId, query);
  return (blocksByScreen[query.place] ?? (({liked}) => [liked()]))(blocks);
};

const numberToText = (number: number | null | undefined) => String(number ?? 0);

/** Converts a product to the format of the recommendation server, which has numbers as text. */
const mediaOf = (offer: Offer, responseContext: ResponseContext) => {
  const {price, unitPrice, originalPrice, originalUnitPrice, discount, volume, ...product} = productAnswerOf(
    offer,
    responseContext,
  );
  const retailer = findRetailer(offer.retailerId)!;
  return {
    ...product,
    price: numberToText(price),
    unitPrice: numberToText(unitPrice),
    originalPrice: numberToText(originalPrice),
    originalUnitPrice: numberToText(originalUnitPrice),
    discount: numberToText(discount),
    volume: numberToText(volume),
    retailerVertical: retailer.vertical,
    retailerAppearance: {miniLogoImage: appearanceOf(retailer, responseContext.service).miniLogoImage},
    // The app converts these texts to numbers.
  } as unknown as RecsProductDTO;
};

const takePage = ({offers}: Block, {offset, limit, maxCount}: RecommendationQuery) => {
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

const extOf = ({algorithm}: Block, paging: ReturnType<typeof takePage>['paging']) => ({
  paging,
  recommendationType: algorithm,
  recommendationVersion: 'town-1',
  paidRecsIds: [],
  auctions: [],
});

/** If no store is given, returns the nearest stores of a few retailers, for one block each. */
const nearestShops = (near: Point | undefined) => {
  const retailers = new Set<number>();
  return (near ? storesFor(near) : [])
    .filter(({retailerId, isPickupPoint}) => {
      if (isPickupPoint || retailers.has(retailerId) || findRetailer(retailerId)?.menu) return false;
      return retailers.add(retailerId);
    })
    .slice(0, 4);
};

/** Returns the blocks of a screen, each with its first page of products. */
export const recommendationBlocksOf = (
  shelves: Shelves,
  recommendationQuery: RecommendationQuery,
  responseContext: ResponseContext,
): RecommendationBlocksAnswer => {
  const {storeId} = recommendationQuery;
  const blocks = storeId
    ? // In the catalogue, the complete list of the first block follows below, so the block itself is left out.
      blocksAt(shelves, storeId, recommendationQuery).slice(recommendationQuery.place === 'catalog' ? 1 : 0)
    : nearestShops(recommendationQuery.near).map(({id, retailerId}) => ({
        ...blocksOf(shelves, id, recommendationQuery).popular(),
        id,
        name: findRetailer(retailerId)!.name,
      }));
  return {
    blocks: blocks
      .filter(({offers}) => offers.length > 2)
      .map((block, position) => {
        const {shown, paging} = takePage(block, recommendationQuery);
        return {
          blockId: block.id,
          name: block.name,
          reqId: uuidOf(
            `recommendations ${recommendationQuery.place} ${storeId} ${block.id} ${responseContext.now}`,
          ),
          position: position + 1,
          backgroundImage: null,
          backgroundColor: null,
          media: shown.map(offer => mediaOf(offer, responseContext)),
          ext: extOf(block, paging),
        };
      }),
  };
};

/** Returns one page of all recommendations for a screen, or of one of its blocks. */
export const recommendationsOf = (
  shelves: Shelves,
  recommendationQuery: RecommendationQuery,
  responseContext: ResponseContext,
): RecommendationsAllAnswer => {
  const {blockId} = recommendationQuery;
  const storeId =
    recommendationQuery.storeId ??
    (blockId && findStore(blockId) ? blockId : nearestShops(recommendationQuery.near)[0]?.id);
  const blocks = storeId ? blocksAt(shelves, storeId, recommendationQuery) : [];
  const block = blocks.find(({id}) => id === blockId) ?? blocks[0];
  if (!block) return {name: null, reqId: null, products: [], ext: null, meta: {offset: 0, nextPage: null}};
  const {shown, paging} = takePage(block, recommendationQuery);
  return {
    name: block.name,
    reqId: uuidOf(
      `recommendations ${recommendationQuery.place} ${storeId} ${block.id} ${responseContext.now}`,
    ),
    products: shown.map(offer => mediaOf(offer, responseContext)),
    ext: extOf(block, paging),
    meta: {offset: recommendationQuery.offset + shown.length, nextPage: paging.nextPage},
  };
};
