// @vitest-environment node
import fastify from 'fastify';
import {expect, it} from 'vitest';
import {createContext} from './context';
import {routes} from './routes/loyalties';
import {customers} from './world/customers';
import {createBonuses} from './world/loyalties';
import {earnedBonusesOf, payWithBonuses} from './world/order-bonuses';
import {createPlacedOrders} from './world/placed-orders';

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
  const shipments = context
    .store(createPlacedOrders)
    .current.ofAccount(account.id)
    .flatMap(order => order.shipments);
  expect(shipments.length).toBeGreaterThan(0);
  expect(shipments.map(earnedBonusesOf)).toEqual(shipments.map(() => 0));
});

it('pays the bonuses that each order promised when they are due', () => {
  context.reset();
  const account = context.accounts.byPhone(customers.regular.phone)!;
  const bonuses = context.store(createBonuses).current;
  const promised = context
    .store(createPlacedOrders)
    .current.ofAccount(account.id)
    .flatMap(({shipments}) => shipments)
    .filter(({stepTimes, canceledAt}) => canceledAt === null && stepTimes.shippedAt > clock.now)
    .map(earnedBonusesOf);
  expect(promised).toHaveLength(4);
  const before = bonuses.balanceOf(account.id);
  clock.now += 2 * 24 * 60 * 60_000;
  expect(bonuses.balanceOf(account.id) - before).toBe(promised.reduce((sum, amount) => sum + amount));
  expect(bonuses.operationsOf(account).map(({amount}) => amount)).toEqual(expect.arrayContaining(promised));
});

it('lets bonuses pay for delivery, but not for the surcharge on heavy orders', () => {
  const costs = {goods: 0, discount: 0, delivery: 179_00, overweight: 50_00, service: 19_00, total: 198_00};
  const [paid] = payWithBonuses(1000, [{retailer: {vertical: 'grocery'}, costs}]);
  expect(paid).toMatchObject({bonuses: {delivery: 129_00}, total: 69_00});
});
