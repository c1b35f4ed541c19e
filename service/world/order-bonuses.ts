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

/** A bonus is worth one rouble. Sums are in kopecks. */
const ROUBLE = 100;
const inRoubles = (kopecks: number) => Math.max(0, Math.floor(kopecks / ROUBLE));

/**
 * The maximum share of the goods that bonuses can pay, in per cent. They can't pay for dishes, but for all of
 * the delivery.
 */
export const spendPercentOf = ({vertical}: Pick<Retailer, 'vertical'>): number =>
  vertical === 'restaurant' ? 0 : 30;

/** The costs of one store's part of an order, before bonuses. */
export interface PricedPart {
  retailer: Pick<Retailer, 'vertical'>;
  costs: Costs;
}

const spendableOn = ({retailer, costs: {goods, promo = 0, delivery, overweight = 0}}: PricedPart) => ({
  delivery: inRoubles(delivery - overweight),
  goods: inRoubles(((goods - promo) * spendPercentOf(retailer)) / 100),
});

/** Returns how many bonuses an order can spend. */
export const maxBonusesFor = (parts: readonly PricedPart[]): number =>
  parts.map(spendableOn).reduce((sum, {delivery, goods}) => sum + delivery + goods, 0);

/** Spends bonuses on the delivery first, then on the goods. Returns the new costs of each part. */
export const payWithBonuses = (bonuses: number, parts: readonly PricedPart[]): readonly Costs[] => {
  let left = bonuses;
  return parts.map(part => {
    const spendable = spendableOn(part);
    const delivery = Math.min(left, spendable.delivery);
    const goods = Math.min(left - delivery, spendable.goods);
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

/** Returns how many bonuses were spent on it. */
export const bonusesIn = ({bonuses}: Pick<Costs, 'bonuses'>): number =>
  bonuses ? (bonuses.goods + bonuses.delivery) / ROUBLE : 0;

/** Cashback in per cent of the goods. It rises with the price of the order. */
export const cashbackLevels = [
  {from: 0, percent: 1.5, withSubscription: 3},
  {from: 1000_00, percent: 2.5, withSubscription: 5},
  {from: 1500_00, percent: 3.5, withSubscription: 7},
  {from: 3000_00, percent: 5, withSubscription: 10},
] as const;

/** Additional per cent for customers who pay through the group's own bank. */
const BANK_PERCENT = 2;

/** Returns the price of goods that earn bonuses: paid with money, and no alcohol. */
const earningSumOf = ({goods, alcohol = 0, promo = 0, bonuses}: Costs) =>
  goods - alcohol - promo - (bonuses?.goods ?? 0);

export const cashbackOf = (costs: Costs, isSubscriber: boolean): number => {
  const level = cashbackLevels.findLast(({from}) => costs.goods >= from) ?? cashbackLevels[0];
  return inRoubles((earningSumOf(costs) * (isSubscriber ? level.withSubscription : level.percent)) / 100);
};

/**
 * Returns the bonuses for everything that was ordered. Old orders have no stored number, so the normal
 * cashback is used.
 */
const promisedBonusesOf = ({earnedBonuses, costs}: PlacedShipment): number =>
  earnedBonuses ?? cashbackOf(costs, false);

/** These payment methods can't be combined with bonuses. */
const TOOLS_WITHOUT_BONUSES: readonly string[] = ['direct_bnpl', 'tinkoff_dolyame'];
export const takesBonuses = (toolId: string | null): boolean =>
  toolId === null || !(isInvoice(toolId) || TOOLS_WITHOUT_BONUSES.includes(toolId));

/** Bonuses that are spent on orders and earned with them. */
export const createOrderBonuses = (context: ServiceContext) => {
  const bonuses = context.store(createBonuses);
  const shelves = context.store(createShelves);
  const subscriptions = context.store(createSubscriptions);
  const payments = context.store(createPayments);
  const isOwnBank = (accountId: string, toolId: string | null) =>
    payments.current.bankOf(accountId, toolId) === 'own';
  const isMember = (accountId: string) => bonuses.current.isMember({id: accountId});

  /** Returns why the customer can't spend bonuses, or `undefined` if they can. */
  const refusalFor = (accountId: string, {paymentToolId}: Pick<Checkout, 'paymentToolId'>) => {
    if (context.flags.state('loyalty_spend_bonuses') !== '1') return 'Сейчас бонусами не\u00a0заплатить';
    if (!isMember(accountId)) return 'Вы\u00a0ещё не\u00a0в\u00a0бонусной программе';
    return takesBonuses(paymentToolId)
      ? undefined
      : 'Этот способ оплаты бонусы не\u00a0принимает. Выберите другой';
  };

  const isSubscriber = (accountId: string) => subscriptions.current.of({id: accountId}) !== undefined;
  const earnedBy = (accountId: string, costs: Costs) => cashbackOf(costs, isSubscriber(accountId));
  const extraFor = (costs: Costs) => inRoubles((earningSumOf(costs) * BANK_PERCENT) / 100);

  /** Returns the bonuses that a shipment earns if nothing is missing. */
  const bonusesForAll = ({accountId, paymentToolId}: PlacedOrder, {costs}: PlacedShipment): number =>
    earnedBy(accountId, costs) + (isOwnBank(accountId, paymentToolId) ? extraFor(costs) : 0);

  /** Missing goods earn no bonuses. They don't lower the percentage for the others. */
  const withoutMissingGoods = (amount: number, order: PlacedOrder, shipment: PlacedShipment): number => {
    const ordered = earningSumOf(shipment.costs);
    const {costs} = assemblyOf(order, shipment, shelves.current, context.now());
    return ordered > 0 ? Math.floor((amount * earningSumOf(costs)) / ordered) : 0;
  };

  /** Returns the bonuses that a placed shipment earns. */
  const earnedBonusesOf = (order: PlacedOrder, shipment: PlacedShipment): number =>
    withoutMissingGoods(promisedBonusesOf(shipment), order, shipment);

  return {
    isMember,
    isSubscriber,
    refusalFor,
    /** Returns how many of the chosen bonuses the customer can really spend. */
    spendableBonusesOf: (accountId: string, checkout: Pick<Checkout, 'bonuses' | 'paymentToolId'>): number =>
      checkout.bonuses === 0 || refusalFor(accountId, checkout) !== undefined
        ? 0
        : Math.min(checkout.bonuses, bonuses.current.balanceOf(accountId)),
    /** Extra bonuses for payment through the group's bank. */
    extraFor,
    /** Returns the bonuses that an order would earn with this payment method. */
    promisedBonusesFor: (accountId: string, costs: Costs, toolId: string | null) => ({
      usual: earnedBy(accountId, costs),
      extra: isOwnBank(accountId, toolId) ? extraFor(costs) : 0,
    }),
    earnedBonusesOf,
    /** Returns the bonuses that a placed shipment would earn if the customer joined the programme now. */
    missedBonusesOf: (order: PlacedOrder, shipment: PlacedShipment): number =>
      withoutMissingGoods(bonusesForAll(order, shipment), order, shipment),
    /** Whether the bonuses of a shipment are still due. Members get them a day after delivery. */
    areBonusesPending: ({stepTimes, canceledAt}: PlacedShipment): boolean =>
      canceledAt === null && stepTimes.shippedAt + DAY_MS > context.now(),
    /** Returns how many bonuses the subscription has added to the orders since then. */
    earnedThroughSubscription: (orders: readonly PlacedOrder[], since: number): number =>
      orders
        .flatMap(order => order.shipments.map(shipment => ({order, shipment})))
        .filter(({shipment: {canceledAt, stepTimes}}) => canceledAt === null && stepTimes.shippedAt >= since)
        .filter(({shipment: {stepTimes}}) => stepTimes.shippedAt + DAY_MS <= context.now())
        .reduce((sum, {order, shipment}) => {
          const {earnedBonuses = 0, costs} = shipment;
          const extra = cashbackOf(costs, true) - cashbackOf(costs, false);
          return sum + withoutMissingGoods(Math.min(earnedBonuses, extra), order, shipment);
        }, 0),
    /** Recalculates the bonuses of a shipment. Call it after each change. */
    updateEarnedBonuses(order: PlacedOrder, shipment: PlacedShipment) {
      if (isMember(order.accountId)) shipment.earnedBonuses = bonusesForAll(order, shipment);
    },
    /**
     * Spreads a member's initial balance over the latest of the orders from before the start, the newest
     * first. One of them was paid with bonuses. Older orders earned none.
     */
    spreadInitialBalance(orders: readonly PlacedOrder[], initialBalance: number) {
      let left = initialBalance;
      let hasPaid = false;
      for (const order of orders)
        for (const shipment of order.shipments.filter(({canceledAt}) => canceledAt === null)) {
          if (this.areBonusesPending(shipment)) {
            this.updateEarnedBonuses(order, shipment);
            continue;
          }
          shipment.earnedBonuses = Math.min(left, promisedBonusesOf(shipment));
          left -= earnedBonusesOf(order, shipment);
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
     * Returns the operations of an order. Cashback arrives a day after delivery. Bonuses spent on missing
     * goods are returned.
     */
    operationsOfOrder(order: PlacedOrder): readonly BonusOperation[] {
      const {bonuses: paid = 0, placedAt, shipments} = order;
      const notCanceled = shipments.filter(({canceledAt}) => canceledAt === null);
      const operations: readonly BonusOperation[] = [
        {kind: 'charge', amount: -paid, at: placedAt, title: 'Оплата заказа'},
        ...notCanceled.flatMap((shipment): readonly BonusOperation[] => {
          const {costs, stepTimes} = shipment;
          const spent = bonusesIn(costs);
          const unused =
            spent &&
            spent - bonusesIn(assemblyOf(order, shipment, shelves.current, stepTimes.shippedAt).costs);
          return [
            {
              kind: 'accrual',
              amount: earnedBonusesOf(order, shipment),
              at: stepTimes.shippedAt + DAY_MS,
              title: 'За покупки',
            },
            {kind: 'refund', amount: unused, at: stepTimes.shippedAt, title: 'Не всё нашлось'},
          ];
        }),
      ];
      return operations.filter(({amount}) => amount !== 0);
    },
    /** Returns bonuses to the customer, now or later. */
    refundBonuses(
      {accountId}: PlacedOrder,
      {amount, title, at = context.now()}: {amount: number; title: string; at?: number},
    ) {
      if (amount > 0) bonuses.current.addOperation(accountId, {kind: 'refund', amount, at, title});
    },
  };
};
