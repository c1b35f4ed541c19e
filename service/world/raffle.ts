import type {ServiceContext} from '../context';
import {uuidOf} from '../ids';
import {townTime} from '../time';
import {isHit} from './badges';
import {type PlacedOrder, type PlacedShipment, stageOf} from './placed-order';
import {createPlacedOrders} from './placed-orders';
import {seededBetween} from './seeded-random';
import {createShelves} from './shelves';

export interface Ticket {
  uuid: string;
  number: string;
}

/** Number of tickets that fills the progress bar in the banners. */
export const TICKETS_FOR_FULL_BAR = 10;

const DAY_MS = 24 * 60 * 60_000;

/** A prize draw on the last day of each month. Orders of this month and the previous one take part. */
export const createRaffle = (context: ServiceContext) => {
  const placed = context.store(createPlacedOrders);
  const shelves = context.store(createShelves);

  const takesPart = ({placedAt}: PlacedOrder) => {
    const thisMonth = townTime(context.now()).date.slice(0, 7);
    const lastMonth = townTime(Date.parse(`${thisMonth}-01T12:00:00Z`) - DAY_MS).date.slice(0, 7);
    return townTime(placedAt).date >= `${lastMonth}-01`;
  };

  /**
   * The first line of an order earns one ticket for the order. Each line with a hit product earns one more.
   */
  const ticketCountOf = ({lines}: PlacedShipment, lineUuid: string): number => {
    const index = lines.findIndex(({uuid}) => uuid === lineUuid);
    const offer = index < 0 ? undefined : shelves.current.find(lines[index]!.offerId);
    return Number(index === 0) + Number(offer !== undefined && isHit(offer.goods));
  };

  /** Tickets are issued after delivery. */
  const ticketsOf = (order: PlacedOrder, shipment: PlacedShipment, lineUuid: string): readonly Ticket[] =>
    takesPart(order) && stageOf(shipment, context.now()) === 'shipped'
      ? Array.from({length: ticketCountOf(shipment, lineUuid)}, (_, index) => {
          const name = `ticket ${lineUuid} ${index}`;
          return {uuid: uuidOf(name), number: String(Math.floor(seededBetween(name, 100_000, 1_000_000)))};
        })
      : [];

  const ofAccount = (accountId: string): readonly {lineUuid: string; tickets: readonly Ticket[]}[] =>
    placed.current
      .ofAccount(accountId)
      .flatMap(order =>
        order.shipments.flatMap(shipment =>
          shipment.lines.map(({uuid}) => ({lineUuid: uuid, tickets: ticketsOf(order, shipment, uuid)})),
        ),
      );

  return {
    ticketsOf,
    totalTicketsOf: (accountId: string): number =>
      ofAccount(accountId).reduce((sum, {tickets}) => sum + tickets.length, 0),
    /**
     * Returns the tickets for a line of the customer's orders, or `undefined` if another customer ordered it.
     */
    findTickets: (accountId: string, lineUuid: string): readonly Ticket[] | undefined =>
      ofAccount(accountId).find(line => line.lineUuid === lineUuid)?.tickets,
  };
};
