// @vitest-environment node
import fastify from 'fastify';
import {expect, it} from 'vitest';
import {createContext} from './context';
import {routes} from './routes/loyalties';
import {assemblyOf} from './world/assembly';
import {customers} from './world/customers';
import {createBonuses} from './world/loyalties';
import {createOrderBonuses, payWithBonuses} from './world/order-bonuses';
import {createPlacedOrders} from './world/placed-orders';
import {createShelves} from './world/shelves';

const clock = {now: Date.UTC(2026, 0, 15, 12)};
const context = createContext({now: () => clock.now, print: () => {}});
const app = fastify();
routes(app, context);

/** The status and balance of the customer who has this phone number now. */
const sendRequest = async (phone: string) => {
  const account = context.accounts.byPhone(phone) ?? context.accounts.register(phone, context.now());
  const {accessToken} = context.sessions.open(account.id);
  const headers = {authorization: `Token token=${accessToken}`};
  const {status, balance} = (await app.inject({url: '/loyalties', headers})).json().data[0];
  const alone = (await app.inject({url: '/loyalties/olva_loyalty/balance', headers})).json();
  return [status, balance, alone.balance?.amount];
};

/** The shipments of a customer with what they earn at the current time. */
const shipmentsOf = (accountId: string) => {
  const bonuses = context.store(createOrderBonuses).current;
  return context
    .store(createPlacedOrders)
    .current.ofAccount(accountId)
    .flatMap(order =>
      order.shipments.map(shipment => ({
        shipment,
        earnedBonuses: () => bonuses.earnedBonusesOf(order, shipment),
      })),
    );
};

it('returns bonuses to members of the programme only', async () => {
  const {regular, company, debtor} = customers;
  expect(await sendRequest(regular.phone)).toEqual(['registered', 1284, 1284]);
  expect(await sendRequest(company.phone)).toEqual(['not_registered', null, undefined]);
  expect(await sendRequest(debtor.phone)).toEqual(['no_olva_id', null, undefined]);
  // A new customer with the same phone number starts without them.
  context.accounts.remove(context.accounts.byPhone(regular.phone)!.id);
  expect(await sendRequest(regular.phone)).toEqual(['no_olva_id', null, undefined]);
});

it('gives a new member no bonuses for earlier orders', async () => {
  const account = context.accounts.byPhone(customers.company.phone)!;
  const {accessToken} = context.sessions.open(account.id);
  const join = () =>
    app.inject({
      method: 'POST',
      url: '/loyalties/olva_loyalty/registration',
      headers: {authorization: `Token token=${accessToken}`},
      payload: {personal_agreement: true, advertising_agreement: false},
    });
  expect((await join()).json().status).toBe('registered');
  const earned = shipmentsOf(account.id).map(({earnedBonuses}) => earnedBonuses());
  expect(earned.length).toBeGreaterThan(0);
  expect(earned).toEqual(earned.map(() => 0));
});

it('pays the bonuses that each delivered order has earned when they are due', () => {
  context.reset();
  const account = context.accounts.byPhone(customers.regular.phone)!;
  const bonuses = context.store(createBonuses).current;
  const active = shipmentsOf(account.id).filter(
    ({shipment: {stepTimes, canceledAt}}) => canceledAt === null && stepTimes.shippedAt > clock.now,
  );
  expect(active).toHaveLength(4);
  const before = bonuses.balanceOf(account.id);
  clock.now += 2 * 24 * 60 * 60_000;
  const earned = active.map(({earnedBonuses}) => earnedBonuses());
  expect(bonuses.balanceOf(account.id) - before).toBe(earned.reduce((sum, amount) => sum + amount));
  expect(bonuses.operationsOf(account).map(({amount}) => amount)).toEqual(expect.arrayContaining(earned));
});

it('gives no bonuses for missing goods, but the same percentage for the others', () => {
  context.reset();
  const account = context.accounts.byPhone(customers.planner.phone)!;
  const [order] = context.store(createPlacedOrders).current.ofAccount(account.id);
  const [shipment] = order!.shipments;
  const read = () => {
    const {costs} = assemblyOf(order!, shipment!, context.store(createShelves).current, clock.now);
    const amount = context.store(createOrderBonuses).current.missedBonusesOf(order!, shipment!);
    return {goods: costs.goods, amount};
  };
  const ordered = read();
  clock.now = shipment!.stepTimes.shippedAt;
  const delivered = read();
  expect(delivered.goods).toBeLessThan(ordered.goods);
  expect(delivered.amount).toBe(Math.floor((ordered.amount * delivered.goods) / ordered.goods));
});

it('lets bonuses pay for delivery, but not for the surcharge on heavy orders', () => {
  const costs = {goods: 0, discount: 0, delivery: 179_00, overweight: 50_00, service: 19_00, total: 198_00};
  const [paid] = payWithBonuses(1000, [{retailer: {vertical: 'grocery'}, costs}]);
  expect(paid).toMatchObject({bonuses: {delivery: 129_00}, total: 69_00});
});
