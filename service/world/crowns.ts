import type {CrownType} from '../../packages/benefits/smodule-crowns/src/server';
import type {ServiceContext} from '../context';
import {townTime} from '../time';
import {assemblyOf} from './assembly';
import {type PlacedShipment, stageOf} from './placed-order';
import {createPlacedOrders} from './placed-orders';
import {createShelves} from './shelves';

/**
 * Minimum number of orders in a month. Reaching one of the two goals earns a silver crown, both a golden one.
 * Any order earns the basic crown.
 */
export const ORDERS_GOAL = 2;
/** In kopecks. */
export const SPENDING_GOAL = 3000_00;
/** How many months are shown, including the current one. */
const MONTHS = 4;

/** The promo codes that each crown gives in the following month. */
export const CROWN_CODES: Readonly<Record<CrownType, readonly string[]>> = {
  NONE: [],
  DEFAULT: ['ИСКРА100'],
  SILVER: ['ИСКРА100', 'СИЯЙ200'],
  GOLD: ['ИСКРА100', 'СИЯЙ200', 'КОРОНА300'],
};

export interface CrownMonth {
  /** As in "2026-12". */
  month: string;
  orders: number;
  /** In kopecks. */
  spent: number;
  crown: CrownType;
}

const monthOf = (time: number) => townTime(time).date.slice(0, 7);

const monthBefore = (month: string) => monthOf(Date.parse(`${month}-01T12:00:00Z`) - 24 * 60 * 60_000);

const crownFor = (orders: number, spent: number): CrownType => {
  if (orders === 0) return 'NONE';
  const done = Number(orders >= ORDERS_GOAL) + Number(spent >= SPENDING_GOAL);
  return (['DEFAULT', 'SILVER', 'GOLD'] as const)[done]!;
};

/** The monthly levels of customers, calculated from their delivered orders. */
export const createCrowns = (context: ServiceContext) => {
  const placed = context.store(createPlacedOrders);
  const shelves = context.store(createShelves);

  const monthsOf = (accountId: string): readonly CrownMonth[] => {
    const now = context.now();
    const orders = placed.current.ofAccount(accountId);
    const arrived = (shipment: PlacedShipment) => stageOf(shipment, now) === 'shipped';
    const months = [monthOf(now)];
    while (months.length < MONTHS) months.unshift(monthBefore(months[0]!));
    return months.map(month => {
      const counted = orders.filter(
        ({placedAt, shipments}) => monthOf(placedAt) === month && shipments.some(arrived),
      );
      const spent = counted
        .flatMap(order =>
          order.shipments
            .filter(arrived)
            .map(shipment => assemblyOf(order, shipment, shelves.current, now).costs.total),
        )
        .reduce((sum, total) => sum + total, 0);
      return {month, orders: counted.length, spent, crown: crownFor(counted.length, spent)};
    });
  };

  return {
    monthsOf,
    /** Returns the promo codes for the crown of the previous month. */
    codesOf: (accountId: string): readonly string[] => CROWN_CODES[monthsOf(accountId).at(-2)!.crown],
  };
};
