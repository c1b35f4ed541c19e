import type {CrownType} from '../../packages/benefits/smodule-crowns/src/server';
import type {ServiceContext} from '../context';
import {townTime} from '../time';
import {assemblyOf} from './assembly';
import {type PlacedShipment, stageOf} from './placed-order';
import {createPlacedOrders} from './placed-orders';
import {createShelves} from './shelves';

/** Both make a month's crown golden, one of them silver; any order brings one. */
export const ORDERS_GOAL = 2;
/** Kopecks. */
export const SPENDING_GOAL = 3000_00;
/** So many months are remembered, the present one among them. */
const MONTHS = 4;

/** What each crown gives in the month after it. */
export const CROWN_CODES: Readonly<Record<CrownType, readonly string[]>> = {
  NONE: [],
  DEFAULT: ['ИСКРА100'],
  SILVER: ['ИСКРА100', 'СИЯЙ200'],
  GOLD: ['ИСКРА100', 'СИЯЙ200', 'КОРОНА300'],
};

export interface CrownMonth {
  /** "2026-12" */
  month: string;
  orders: number;
  /** Kopecks. */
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

/** What customers have reached, worked out from the orders that were brought to them. */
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
    /** By the crown of the month before. */
    codesOf: (accountId: string): readonly string[] => CROWN_CODES[monthsOf(accountId).at(-2)!.crown],
  };
};
