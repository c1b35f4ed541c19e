import type {DepartmentDTO} from '../../packages/home/fmodule-personal-products/src/server';
import type {Offer} from './assortment';
import {chance} from './chance';
import {findTask} from './goals';
import type {PlacedOrder} from './placed-order';
import {type Asked, productAnswerOf} from './products';
import {findRetailer} from './retailers';
import type {Shelves} from './shelves';
import {storesInList} from './store-lists';
import type {Point} from './town';

/** Code of the shelf on the main screen. */
export const PERSONAL_SHELF = 'personal_products';
/** Code of the shelf with products of all stores. */
export const WEEK_SHELF = 'discounts_of_week';

const SHOWN = 12;
/** With fewer products, there is no shelf. */
const ENOUGH = 3;

interface Customer {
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
export const findUsual = ({near, now, orders, shelves}: Customer): readonly Offer[] => {
  const around = new Set(
    storesInList({near, now, method: 'by_courier', codes: ['shopsFilter']}).map(({id}) => id),
  );
  const times = new Map<number, number>();
  for (const {storeId, lines} of orders.flatMap(({shipments}) => shipments))
    if (around.has(storeId)) for (const {offerId} of lines) times.set(offerId, (times.get(offerId) ?? 0) + 1);
  const usual = [...times]
    .toSorted(([, one], [, other]) => other - one)
    .flatMap(([offerId]) => shelves.find(offerId) ?? [])
    .filter(({left, goods, giftFrom}) => left > 0 && !goods.restriction && giftFrom === undefined);
  return usual.length < ENOUGH ? [] : usual;
};

/** Code of the shelf on a goal's bottom sheet, with products of the retailer whose orders count. */
export const GOAL_SHELF = /^goal_(.+)$/;
export const findForGoal = (taskId: string, {near, now, shelves}: Omit<Customer, 'orders'>) => {
  const task = findTask(taskId);
  const around = storesInList({near, now, method: 'by_courier', codes: ['shopsFilter']});
  const store = around.find(({retailerId}) => findRetailer(retailerId)?.slug === task?.shop);
  return (store ? shelves.offers(store.id) : [])
    .filter(
      ({left, goods, giftFrom}) =>
        left > 0 && !goods.restriction && goods.options.length === 0 && giftFrom === undefined,
    )
    .toSorted((one, other) => chance(`${taskId} ${one.id}`) - chance(`${taskId} ${other.id}`))
    .slice(0, SHOWN);
};

const NAMES: Readonly<Record<string, string>> = {
  [PERSONAL_SHELF]: 'Вы часто берёте',
  [WEEK_SHELF]: 'Скидки недели',
};

export const personalDepartmentOf = (code: string, usual: readonly Offer[], asked: Asked): DepartmentDTO => ({
  id: 1,
  type: code,
  viewType: 'carousel',
  name: NAMES[code] ?? 'Пригодится для\u00a0цели',
  subTitle: '',
  slug: code,
  productsCount: usual.length,
  products: usual.slice(0, SHOWN).map(offer => ({
    ...productAnswerOf(offer, asked),
    storeId: String(offer.storeId),
    retailerId: String(offer.retailerId),
  })),
  // If all products are from one retailer, the shelf links to it.
  deeplink:
    new Set(usual.map(({retailerId}) => retailerId)).size === 1
      ? `lumeco://retailer/${usual[0]!.retailerId}`
      : undefined,
});
