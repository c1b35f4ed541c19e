import {timeOn, townTime} from '../time';
import {between, chance} from './chance';
import {departments} from './goods';
import {makeGoods, shelfPrice} from './goods/make';
import {menus} from './goods/menus';
import type {Category, Department, Goods} from './goods/model';
import {needsAge} from './restrictions';
import type {Retailer} from './shop-model';

/** One thing on the shelf of one store. Prices are kopecks for a pack. */
export interface Offer {
  id: number;
  storeId: number;
  retailerId: number;
  /** The retailer's own article. */
  retailerSku: string;
  goods: Goods;
  price: number;
  /** What it cost before; `null` when it isn't cheaper now. */
  oldPrice: number | null;
  /** Cheaper for one from that many packs on; empty for most. */
  tiers: readonly {from: number; price: number}[];
  /** Most packs in one order. */
  limit: number | null;
  /** Packs on the shelf: 0 is sold out. */
  left: number;
  /** The product of the day: at midnight it costs what it did before. */
  isOfDay?: boolean;
  /** It is a gift: only whoever orders other goods for so many kopecks may have it. */
  giftFrom?: number;
}

const STORE_FACTOR = 100_000;
/** Goods have five digits, so an offer's id says which store it stands in. */
export const offerIdOf = (storeId: number, goodsId: number) => storeId * STORE_FACTOR + goodsId;
export const storeIdOf = (offerId: number) => Math.floor(offerId / STORE_FACTOR);

/** Prices are cut for a week, to Sunday night. */
export const cheaperUntil = (now: number) => {
  const {date, weekday} = townTime(now);
  return timeOn(date, '23:59', 6 - weekday);
};

const made = new Map<Department, readonly Goods[]>();

/** Made when first asked for, so that the service starts without them. */
export const goodsOf = (department: Department): readonly Goods[] => {
  let goods = made.get(department);
  if (!goods) {
    goods = makeGoods(department);
    made.set(department, goods);
  }
  return goods;
};

/** What a retailer has: all its stores have the same. */
export const departmentsOf = ({menu, sells}: Retailer): readonly Department[] =>
  menu
    ? [menus[menu]]
    : Object.entries(departments).flatMap(([key, department]) => (key in sells ? [department] : []));

const goodsAt = (retailer: Retailer): readonly Goods[] =>
  retailer.menu
    ? goodsOf(menus[retailer.menu])
    : Object.entries(departments).flatMap(([key, department]) => {
        const share = retailer.sells[key as keyof typeof departments] ?? 0;
        // All sizes of a thing or none: the product's page lets the customer choose among them.
        return goodsOf(department).filter(({family}) => chance(`${retailer.slug} ${family}`) < share);
      });

/** Most packs that a shelf begins the day with. */
export const FULL_SHELF = 60;
const CHEAPER_SHARE = 0.13;
const SOLD_OUT_SHARE = 0.035;
/** Of what costs less than this, several are cheaper. */
const SMALL_PRICE = 7000;

const offerOf = (retailer: Retailer, storeId: number, goods: Goods): Offer => {
  const name = `${retailer.slug} ${goods.id}`;
  const usual = retailer.menu
    ? goods.price
    : shelfPrice(goods.price * retailer.priceLevel * between(`${name} price`, 0.95, 1.06), name);
  const cheaper = chance(`${name} cheaper`) < CHEAPER_SHARE && goods.restriction !== 'tobacco';
  const cut = shelfPrice(usual * between(`${name} cut`, 0.62, 0.9), `${name} cut`);
  const price = cheaper ? (retailer.menu ? Math.floor(cut / 100) * 100 : cut) : usual;
  const many =
    !cheaper &&
    !retailer.menu &&
    goods.sale !== 'weight' &&
    usual < SMALL_PRICE &&
    chance(`${name} many`) < 0.15;
  const soldOut = chance(`${storeId} ${goods.id} gone`) < SOLD_OUT_SHARE;
  return {
    id: offerIdOf(storeId, goods.id),
    storeId,
    retailerId: retailer.id,
    retailerSku: `${retailer.id}-${goods.id}`,
    goods,
    price,
    oldPrice: price < usual ? usual : null,
    tiers: many
      ? [
          {from: 3, price: Math.round((usual * 0.9) / 10) * 10},
          {from: 6, price: Math.round((usual * 0.8) / 10) * 10},
        ]
      : [],
    limit: cheaper && chance(`${name} limit`) < 0.3 ? 5 : null,
    left: soldOut
      ? 0
      : retailer.menu
        ? 99
        : Math.round(between(`${storeId} ${goods.id} left`, 3, FULL_SHELF)),
  };
};

/** As the shelves stood in the morning, by offer id. */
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
  /** How many things the store has in it. */
  count: number;
  /** Everything in it is for adults. */
  adult: boolean;
  children: readonly StoreCategory[];
}

/** The tree that a shopper walks through: departments, then their categories; a menu has one level. */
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
