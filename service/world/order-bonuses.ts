import type {ServiceContext} from '../context';
import {assemblyOf} from './assembly';
import type {Checkout, Costs} from './checkouts';
import {type BonusOperation, createBonuses} from './loyalties';
import {isInvoice} from './payment-tools';
import {createPayments} from './payments';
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

const roomIn = ({retailer, costs: {goods, promo = 0, delivery, overweight = 0}}: PricedPart) => ({
  delivery: inRoubles(delivery - overweight),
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
  const payments = context.store(createPayments);
  const isOwnBank = (accountId: string, toolId: string | null) =>
    payments.current.bankOf(accountId, toolId) === 'own';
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
      extra: isOwnBank(accountId, toolId) ? extraFor(costs) : 0,
    }),
    /** Bonuses of a shipment come a day after it, to whoever is a member by then. */
    isStillToCome: ({way, canceledAt}: PlacedShipment): boolean =>
      canceledAt === null && way.shippedAt + DAY_MS > context.now(),
    /** How many of those that orders have brought since then wouldn't have come without the subscription. */
    broughtBySubscription: (orders: readonly PlacedOrder[], since: number): number =>
      orders
        .flatMap(({shipments}) => shipments)
        .filter(({way, canceledAt}) => canceledAt === null && way.shippedAt >= since)
        .filter(({way}) => way.shippedAt + DAY_MS <= context.now())
        .reduce((sum, {earns = 0, costs}) => {
          const extra = cashbackOf(costs, true) - cashbackOf(costs, false);
          return sum + Math.min(earns, extra);
        }, 0),
    /** Reckons what a shipment will bring, once more whenever it has changed. */
    promise({accountId, paymentToolId}: PlacedOrder, shipment: PlacedShipment) {
      if (!isMember(accountId)) return;
      const {costs} = shipment;
      shipment.earns =
        earnedBy(accountId, costs) + (isOwnBank(accountId, paymentToolId) ? extraFor(costs) : 0);
    },
    /**
     * A member's orders of before the start, the newest first: what was gathered came with the last ones, of which one was
     * brought for bonuses. Those before have brought none.
     */
    gather(orders: readonly PlacedOrder[], gathered: number) {
      let left = gathered;
      let hasPaid = false;
      for (const order of orders)
        for (const shipment of order.shipments.filter(({canceledAt}) => canceledAt === null)) {
          if (this.isStillToCome(shipment)) {
            this.promise(order, shipment);
            continue;
          }
          shipment.earns = Math.min(left, earnedWith(shipment));
          left -= shipment.earns;
          const delivery = inRoubles(shipment.costs.delivery - (shipment.costs.overweight ?? 0));
          if (hasPaid || delivery === 0) continue;
          hasPaid = true;
          order.bonuses = delivery;
          left += delivery;
          const paid = delivery * ROUBLE;
          shipment.costs = {
            ...shipment.costs,
            bonuses: {goods: 0, delivery: paid},
            total: shipment.costs.total - paid,
          };
        }
    },
    /**
     * What an order takes and brings by itself: the cashback comes a day after a shipment, and with it those bonuses that had
     * nothing to pay for since goods were missing.
     */
    operationsWith(order: PlacedOrder): readonly BonusOperation[] {
      const {bonuses: paid = 0, placedAt, shipments} = order;
      const brought = shipments.filter(({canceledAt}) => canceledAt === null);
      const operations: readonly BonusOperation[] = [
        {kind: 'charge', amount: -paid, at: placedAt, title: 'Оплата заказа'},
        ...brought.flatMap((shipment): readonly BonusOperation[] => {
          const {costs, way} = shipment;
          const spent = bonusesIn(costs);
          const unused =
            spent && spent - bonusesIn(assemblyOf(order, shipment, shelves.current, way.shippedAt).costs);
          return [
            {kind: 'accrual', amount: earnedWith(shipment), at: way.shippedAt + DAY_MS, title: 'За покупки'},
            {kind: 'refund', amount: unused, at: way.shippedAt, title: 'Не всё нашлось'},
          ];
        }),
      ];
      return operations.filter(({amount}) => amount !== 0);
    },
    /** Gives back bonuses, now or later. */
    giveBack(
      {accountId}: PlacedOrder,
      {amount, title, at = context.now()}: {amount: number; title: string; at?: number},
    ) {
      if (amount > 0) bonuses.current.write(accountId, {kind: 'refund', amount, at, title});
    },
  };
};
