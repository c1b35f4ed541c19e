import type {DepartmentDTO} from '../../packages/home/fmodule-personal-products/src/server';
import type {Offer} from './assortment';
import {findTask} from './goals';
import type {PlacedOrder} from './placed-order';
import {productAnswerOf, type ResponseContext} from './products';
import {findRetailer} from './retailers';
import {seededRandom} from './seeded-random';
import type {Shelves} from './shelves';
import {storesInList} from './store-lists';
import type {Point} from './town';

/** Code of the shelf on the main screen. */
export const PERSONAL_SHELF = 'personal_products';
/** Code of the shelf with products of all stores. */
export const WEEK_SHELF = 'discounts_of_week';

const MAX_PRODUCTS = 12;
/** With fewer products, there is no shelf. */
const MIN_PRODUCTS = 3;

interface ShelfQuery {
  near: Point;
  now: number;
  /** The newest first. */
  orders: readonly PlacedOrder[];
  shelves: Shelves;
}

/**
 * Returns products that the customer has ordered before and that nearby stores have in stock, the most
 * frequent ones first.
 */
export const findFrequentlyBought = ({near, now, orders, shelves}: ShelfQuery): readonly Offer[] => {
  const around = new Set(
    storesInList({near, now, method: 'by_courier', codes: ['shopsFilter']}).map(({id}) => id),
  );
  const times = new Map<number, number>();
  for (const {storeId, lines} of orders.flatMap(({shipments}) => shipments))
    if (around.has(storeId)) for (const {offerId} of lines) times.set(offerId, (times.get(offerId) ?? 0) + 1);
  const frequentlyBought = [...times]
    .toSorted(([, one], [, other]) => other - one)
    .flatMap(([offerId]) => shelves.find(offerId) ?? [])
    .filter(({left, goods, giftFrom}) => left > 0 && !goods.restriction && giftFrom === undefined);
  return frequentlyBought.length < MIN_PRODUCTS ? [] : frequentlyBought;
};

/** Code of the shelf on a goal's bottom sheet, with products of the retailer whose orders count. */
export const GOAL_SHELF = /^goal_(.+)$/;
export const findForGoal = (taskId: string, {near, now, shelves}: Omit<ShelfQuery, 'orders'>) => {
  const task = findTask(taskId);
  const around = storesInList({near, now, method: 'by_courier', codes: ['shopsFilter']});
  const store = around.find(({retailerId}) => findRetailer(retailerId)?.slug === task?.shop);
  return (store ? shelves.offers(store.id) : [])
    .filter(
      ({left, goods, giftFrom}) =>
        left > 0 && !goods.restriction && goods.options.length === 0 && giftFrom === undefined,
    )
    .toSorted((one, other) => seededRandom(`${taskId} ${one.id}`) - seededRandom(`${taskId} ${other.id}`))
    .slice(0, MAX_PRODUCTS);
};

const NAMES: Readonly<Record<string, string>> = {
  [PERSONAL_SHELF]: 'Вы часто берёте',
  [WEEK_SHELF]: 'Скидки недели',
};

export const personalDepartmentOf = (
  code: string,
  frequentlyBought: readonly Offer[],
  responseContext: ResponseContext,
): DepartmentDTO => ({
  id: 1,
  type: code,
  viewType: 'carousel',
  name: NAMES[code] ?? 'Пригодится для\u00a0цели',
  subTitle: '',
  slug: code,
  productsCount: frequentlyBought.length,
  products: frequentlyBought.slice(0, MAX_PRODUCTS).map(offer => ({
    ...productAnswerOf(offer, responseContext),
    storeId: String(offer.storeId),
    retailerId: String(offer.retailerId),
  })),
  // If all products are from one retailer, the shelf links to it.
  deeplink:
    new Set(frequentlyBought.map(({retailerId}) => retailerId)).size === 1
      ? `lumeco://retailer/${frequentlyBought[0]!.retailerId}`
      : undefined,
});
