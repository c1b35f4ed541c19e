import {findCustomer} from '../accounts';
import type {ServiceContext} from '../context';
import {createOrderBonuses} from './order-bonuses';
import {createPastOrders} from './past-orders';
import {chosenToolOf} from './payment-tools';
import {createPayments} from './payments';
import type {PlacedOrder} from './placed-order';
import {createShelves} from './shelves';

/** The orders from before the start, with their payment methods and bonuses. */
export const createOrderArchive = (context: ServiceContext) => {
  const shelves = context.store(createShelves);
  const payments = context.store(createPayments);
  const bonuses = context.store(createOrderBonuses);
  const startedAt = context.now();
  const ordersByAccount = new Map<string, readonly PlacedOrder[]>();

  return {
    of(accountId: string): readonly PlacedOrder[] {
      let orders = ordersByAccount.get(accountId);
      if (!orders) {
        const customer = findCustomer(accountId);
        const cards = payments.current.cardsOf(accountId);
        const paymentToolId = cards[0] ? String(cards[0].id) : null;
        orders = customer
          ? createPastOrders(customer, accountId, shelves.current, startedAt).map(order => ({
              ...order,
              paymentToolId,
              paymentTool: chosenToolOf(paymentToolId, cards),
            }))
          : [];
        ordersByAccount.set(accountId, orders);
        if (customer?.bonuses !== undefined) bonuses.current.spreadInitialBalance(orders, customer.bonuses);
      }
      return orders;
    },
  };
};
