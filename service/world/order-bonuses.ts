import type {ServiceContext} from '../context';
import {assemblyOf} from './assembly';
import type {Checkout, Costs} from './checkouts';
import {createBonuses} from './loyalties';
import {isInvoice} from './payment-tools';
import type {PlacedOrder, PlacedShipment} from './placed-order';
import {createShelves} from './shelves';
import type {Retailer} from './shop-model';
import {createSubscriptions} from './subscriptions';

const DAY_MS = 24 * 60 * 60_000;

/** A bonus pays a rouble; sums are kopecks. */
const ROUBLE = 100;
const inRoubles = (kopecks: number) => Math.max(0, Math.floor(kopecks / ROUBLE));

/** Of what goods cost, bonuses pay at most so many per cent. Dishes are paid with money, and any delivery without. */
export const spendPercentOf = ({vertical}: Pick<Retailer, 'vertical'>): number =>
  vertical === 'restaurant' ? 0 : 30;

/** What one store's part of an order costs before bonuses. */
export interface PricedPart {
  retailer: Pick<Retailer, 'vertical'>;
  costs: Costs;
}

const roomIn = ({retailer, costs: {goods, promo = 0, delivery}}: PricedPart) => ({
  delivery: inRoubles(delivery),
  goods: inRoubles(((goods - promo) * spendPercentOf(retailer)) / 100),
});

/** How many bonuses an order can take. */
export const roomForBonuses = (parts: readonly PricedPart[]): number =>
  parts.map(roomIn).reduce((sum, {delivery, goods}) => sum + delivery + goods, 0);

/** They pay the delivery first, then the goods. Gives what each part costs with them. */
export const payWithBonuses = (bonuses: number, parts: readonly PricedPart[]): readonly Costs[] => {
  let left = bonuses;
  return parts.map(part => {
    const room = roomIn(part);
    const delivery = Math.min(left, room.delivery);
    const goods = Math.min(left - delivery, room.goods);
    left -= delivery + goods;
    const {costs} = part;
    return delivery + goods === 0
      ? costs
      : {
          ...costs,
          bonuses: {goods: goods * ROUBLE, delivery: delivery * ROUBLE},
          total: costs.total - (delivery + goods) * ROUBLE,
        };
  });
};

/** How many bonuses have paid for it. */
export const bonusesIn = ({bonuses}: Pick<Costs, 'bonuses'>): number =>
  bonuses ? (bonuses.goods + bonuses.delivery) / ROUBLE : 0;

/** The larger an order, the more of it comes back: per cent of the goods, from this sum on. */
export const cashbackLevels = [
  {from: 0, percent: 1.5, withSubscription: 3},
  {from: 1000_00, percent: 2.5, withSubscription: 5},
  {from: 1500_00, percent: 3.5, withSubscription: 7},
  {from: 3000_00, percent: 5, withSubscription: 10},
] as const;

/** Whoever pays through the group's own bank gets so many per cent more. */
const BANK_PERCENT = 2;
const isOwnBank = (toolId: string | null) => toolId === 'olva_pay';

/** The part of the goods that is paid with money and brings bonuses. */
const paidFor = ({goods, alcohol = 0, promo = 0, bonuses}: Costs) =>
  goods - alcohol - promo - (bonuses?.goods ?? 0);

export const cashbackOf = (costs: Costs, isSubscriber: boolean): number => {
  const level = cashbackLevels.findLast(({from}) => costs.goods >= from) ?? cashbackLevels[0];
  return inRoubles((paidFor(costs) * (isSubscriber ? level.withSubscription : level.percent)) / 100);
};

/** What a placed one has brought or will bring; of long ago the usual share. */
export const earnedWith = ({earns, costs}: Pick<PlacedShipment, 'earns' | 'costs'>): number =>
  earns ?? cashbackOf(costs, false);

/** These ways to pay want the whole sum in money. */
const MONEY_ONLY: readonly string[] = ['direct_bnpl', 'tinkoff_dolyame'];
export const takesBonuses = (toolId: string | null): boolean =>
  toolId === null || !(isInvoice(toolId) || MONEY_ONLY.includes(toolId));

/** Bonuses that pay an order, and those that it brings. */
export const createOrderBonuses = (context: ServiceContext) => {
  const bonuses = context.store(createBonuses);
  const shelves = context.store(createShelves);
  const subscriptions = context.store(createSubscriptions);
  const isMember = (accountId: string) => bonuses.current.isMember({id: accountId});

  /** Why nobody can pay with bonuses here, in words for the customer. */
  const refusalFor = (accountId: string, {paymentToolId}: Pick<Checkout, 'paymentToolId'>) => {
    if (context.flags.state('loyalty_spend_bonuses') !== '1') return 'Сейчас бонусами не\u00a0заплатить';
    if (!isMember(accountId)) return 'Вы\u00a0ещё не\u00a0в\u00a0бонусной программе';
    return takesBonuses(paymentToolId)
      ? undefined
      : 'Этот способ оплаты бонусы не\u00a0принимает. Выберите другой';
  };

  const isSubscriber = (accountId: string) => subscriptions.current.of({id: accountId}) !== undefined;
  const earnedBy = (accountId: string, costs: Costs) => cashbackOf(costs, isSubscriber(accountId));
  const extraFor = (costs: Costs) => inRoubles((paidFor(costs) * BANK_PERCENT) / 100);

  return {
    isMember,
    isSubscriber,
    refusalFor,
    /** How many of those that the customer has chosen are there to pay. */
    usable: (accountId: string, checkout: Pick<Checkout, 'bonuses' | 'paymentToolId'>): number =>
      checkout.bonuses === 0 || refusalFor(accountId, checkout) !== undefined
        ? 0
        : Math.min(checkout.bonuses, bonuses.current.balanceOf(accountId)),
    /** For who pays through the group's bank, on top. */
    extraFor,
    /** What an order brings with this way to pay. */
    promised: (accountId: string, costs: Costs, toolId: string | null) => ({
      usual: earnedBy(accountId, costs),
      extra: isOwnBank(toolId) ? extraFor(costs) : 0,
    }),
    /** Bonuses of a shipment come a day after it, to whoever is a member by then. */
    isStillToCome: ({way, canceledAt}: PlacedShipment): boolean =>
      canceledAt === null && way.shippedAt + DAY_MS > context.now(),
    /** Takes those that pay for an order. */
    charge({accountId, number, shipments}: PlacedOrder) {
      const amount = shipments.reduce((sum, {costs}) => sum + bonusesIn(costs), 0);
      if (amount > 0)
        bonuses.current.write(accountId, {
          kind: 'charge',
          amount: -amount,
          at: context.now(),
          title: 'Оплата заказа',
          orderNumber: number,
        });
    },
    /**
     * Notes what will come with a shipment, once more whenever it has changed: the cashback a day after it is brought, and
     * bonuses that had nothing to pay for since goods were missing.
     */
    promise(order: PlacedOrder, shipment: PlacedShipment) {
      const {accountId, number: orderNumber, paymentToolId} = order;
      const {costs, way, number: shipmentNumber} = shipment;
      bonuses.current.forgetPromised(accountId, shipmentNumber);
      if (!isMember(accountId)) return;
      shipment.earns = earnedBy(accountId, costs) + (isOwnBank(paymentToolId) ? extraFor(costs) : 0);
      const collected = assemblyOf(order, shipment, shelves.current, way.shippedAt).costs;
      const operation = {orderNumber, shipmentNumber};
      const write = bonuses.current.write;
      if (shipment.earns > 0)
        write(accountId, {
          ...operation,
          kind: 'accrual',
          amount: shipment.earns,
          at: way.shippedAt + DAY_MS,
          title: 'За покупки',
        });
      const unused = bonusesIn(costs) - bonusesIn(collected);
      if (unused > 0)
        write(accountId, {
          ...operation,
          kind: 'refund',
          amount: unused,
          at: way.shippedAt,
          title: 'Не всё нашлось',
        });
    },
    /** Gives back bonuses, now or later. */
    giveBack(
      {accountId, number: orderNumber}: PlacedOrder,
      {number: shipmentNumber}: PlacedShipment,
      {amount, title, at = context.now()}: {amount: number; title: string; at?: number},
    ) {
      if (amount > 0)
        bonuses.current.write(accountId, {kind: 'refund', amount, at, title, orderNumber, shipmentNumber});
    },
    /** Nothing comes with a shipment that is cancelled. */
    cancel(order: PlacedOrder, shipment: PlacedShipment) {
      bonuses.current.forgetPromised(order.accountId, shipment.number);
      this.giveBack(order, shipment, {amount: bonusesIn(shipment.costs), title: 'Заказ отменён'});
    },
  };
};
