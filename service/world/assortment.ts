import {timestampOf, townTime} from '../time';
import {departments} from './goods';
import {makeGoods, shelfPrice} from './goods/make';
import {menus} from './goods/menus';
import type {Category, Department, Goods} from './goods/model';
import {needsAge} from './restrictions';
import {seededBetween, seededRandom} from './seeded-random';
import type {Retailer} from './shop-model';

/** A product in one store. Prices are in kopecks per pack. */
export interface Offer {
  id: number;
  storeId: number;
  retailerId: number;
  /** The retailer's own id of the product. */
  retailerSku: string;
  goods: Goods;
  price: number;
  /** The previous price, or `null` if there is no discount. */
  oldPrice: number | null;
  /** Bulk prices: the price per pack from this number of packs on. Empty for most products. */
  tiers: readonly {from: number; price: number}[];
  /** The maximum number of packs in one order. */
  limit: number | null;
  /** Packs in stock. 0 means sold out. */
  left: number;
  /** The product of the day. Its discount ends at midnight. */
  isOfDay?: boolean;
  /** Only for gifts: the minimum price of other goods in the order, in kopecks. */
  giftFrom?: number;
}

const STORE_FACTOR = 100_000;
/** Ids of goods have five digits, so the id of an offer also contains its store. */
export const offerIdOf = (storeId: number, goodsId: number) => storeId * STORE_FACTOR + goodsId;
export const storeIdOf = (offerId: number) => Math.floor(offerId / STORE_FACTOR);

/** Discounts last a week, until Sunday night. */
export const discountsEndAt = (now: number) => {
  const {date, weekday} = townTime(now);
  return timestampOf(date, '23:59', 6 - weekday);
};

const goodsByDepartment = new Map<Department, readonly Goods[]>();

/** Created when first requested, so that the local service starts faster. */
export const goodsInDepartment = (department: Department): readonly Goods[] => {
  let goods = goodsByDepartment.get(department);
  if (!goods) {
    goods = makeGoods(department);
    goodsByDepartment.set(department, goods);
  }
  return goods;
};

/** Returns the departments of a retailer. They are the same in all its stores. */
export const departmentsOf = ({menu, sells}: Retailer): readonly Department[] =>
  menu
    ? [menus[menu]]
    : Object.entries(departments).flatMap(([key, department]) => (key in sells ? [department] : []));

const goodsAt = (retailer: Retailer): readonly Goods[] =>
  retailer.menu
    ? goodsInDepartment(menus[retailer.menu])
    : Object.entries(departments).flatMap(([key, department]) => {
        const share = retailer.sells[key as keyof typeof departments] ?? 0;
        // A store has all sizes of a product or none, because the product screen lets the customer choose
        // among them.
        return goodsInDepartment(department).filter(
          ({family}) => seededRandom(`${retailer.slug} ${family}`) < share,
        );
      });

/** The maximum stock of a product in the morning. */
export const MAX_STOCK = 60;
const DISCOUNTED_SHARE = 0.13;
const SOLD_OUT_SHARE = 0.035;
/** Products that cost less than this often have bulk prices. */
const BULK_PRICE_BELOW = 7000;

const offerOf = (retailer: Retailer, storeId: number, goods: Goods): Offer => {
  const name = `${retailer.slug} ${goods.id}`;
  const usual = retailer.menu
    ? goods.price
    : shelfPrice(goods.price * retailer.priceLevel * seededBetween(`${name} price`, 0.95, 1.06), name);
  const isDiscounted = seededRandom(`${name} cheaper`) < DISCOUNTED_SHARE && goods.restriction !== 'tobacco';
  const discountedPrice = shelfPrice(usual * seededBetween(`${name} cut`, 0.62, 0.9), `${name} cut`);
  const price = isDiscounted
    ? retailer.menu
      ? Math.floor(discountedPrice / 100) * 100
      : discountedPrice
    : usual;
  const hasBulkPrices =
    !isDiscounted &&
    !retailer.menu &&
    goods.sale !== 'weight' &&
    usual < BULK_PRICE_BELOW &&
    seededRandom(`${name} many`) < 0.15;
  const soldOut = seededRandom(`${storeId} ${goods.id} gone`) < SOLD_OUT_SHARE;
  return {
    id: offerIdOf(storeId, goods.id),
    storeId,
    retailerId: retailer.id,
    retailerSku: `${retailer.id}-${goods.id}`,
    goods,
    price,
    oldPrice: price < usual ? usual : null,
    tiers: hasBulkPrices
      ? [
          {from: 3, price: Math.round((usual * 0.9) / 10) * 10},
          {from: 6, price: Math.round((usual * 0.8) / 10) * 10},
        ]
      : [],
    limit: isDiscounted && seededRandom(`${name} limit`) < 0.3 ? 5 : null,
    left: soldOut
      ? 0
      : retailer.menu
        ? 99
        : Math.round(seededBetween(`${storeId} ${goods.id} left`, 3, MAX_STOCK)),
  };
};

/** The products of a store with their stock in the morning, by offer id. */
export const openShelves = (retailer: Retailer, storeId: number): ReadonlyMap<number, Offer> =>
  new Map(
    goodsAt(retailer)
      .map(goods => offerOf(retailer, storeId, goods))
      .map(offer => [offer.id, offer]),
  );

export interface StoreCategory {
  id: number;
  parentId: number | null;
  name: string;
  picture: string;
  /** Number of products in the category. */
  count: number;
  /** Whether everything in the category is for adults only. */
  adult: boolean;
  children: readonly StoreCategory[];
}

/**
 * Returns the tree of categories: departments with their categories. The menu of a restaurant has only one
 * level.
 */
export const categoriesOf = (retailer: Retailer, offers: Iterable<Offer>): readonly StoreCategory[] => {
  const byCategory = new Map<number, Goods[]>();
  for (const {goods} of offers) {
    const others = byCategory.get(goods.categoryId);
    if (others) others.push(goods);
    else byCategory.set(goods.categoryId, [goods]);
  }
  return departmentsOf(retailer).flatMap(department => {
    const parentId = retailer.menu ? null : department.id;
    const children = department.categories.flatMap((category: Category, index): StoreCategory[] => {
      const id = department.id * 100 + index + 1;
      const inside = byCategory.get(id);
      if (!inside) return [];
      const picture = category.picture ?? category.kinds[0]!.picture ?? department.picture;
      const adult = inside.every(needsAge);
      return [{id, parentId, name: category.name, picture, count: inside.length, adult, children: []}];
    });
    if (retailer.menu || children.length === 0) return children;
    const count = children.reduce((sum, child) => sum + child.count, 0);
    const {id, name, picture} = department;
    return [{id, parentId, name, picture, count, adult: children.every(({adult}) => adult), children}];
  });
};
