// @vitest-environment node
import fastify from 'fastify';
import {expect, it} from 'vitest';
import {createContext} from './context';
import {routes} from './routes/cart-benefits';
import {customers} from './world/customers';
import {cashbackOf} from './world/order-bonuses';

const context = createContext({now: () => Date.UTC(2026, 0, 15, 12), print: () => {}});
const app = fastify();
routes(app, context);

const sendRequest = async (phone: string, url: string) => {
  const {accessToken} = context.sessions.open(context.accounts.byPhone(phone)!.id);
  const headers = {authorization: `Token token=${accessToken}`};
  const answer = await app.inject({url, headers});
  return {status: answer.statusCode, body: answer.json()};
};

const ladder = (total: number) =>
  `/external_partners/services/olva_prime/components/cart_accruals_ladder?has_alcohol=0&vertical=GROCERY&shipment_total=${total}&retailer_slug=telega`;

it.each([
  [1050, 1.1, 1500, 'Вернём 5% бонусами'],
  [999.5, 0.9995, 1000, 'Вернём 3% бонусами'],
  [3000, 3, undefined, 'Вернём 10% бонусами'],
])(
  'tells a subscriber with %s roubles in the cart where the next cashback level starts',
  async (total, progress, from, text) => {
    const {body} = await sendRequest(customers.regular.phone, ladder(total));
    expect(body).toMatchObject({progress: expect.closeTo(progress, 4), levels: ['3%', '5%', '7%', '10%']});
    expect([body.nextLevelFrom, body.text]).toEqual([from, text]);
  },
);

it('offers cashback levels only to subscribers, and gives no cashback for alcohol', async () => {
  const {status} = await sendRequest(customers.company.phone, ladder(1050));
  expect(status).toBe(422);
  const costs = {goods: 2000_00, discount: 0, delivery: 0, service: 0, total: 2000_00};
  expect(cashbackOf(costs, true)).toBe(140);
  expect(cashbackOf({...costs, alcohol: 1000_00}, true)).toBe(70);
});

it('calculates a retailer’s loyalty points from the price of the goods', async () => {
  const {body} = await sendRequest(
    customers.regular.phone,
    '/retailer_loyalties/bodry-barsuk/accruals?shipment_total=1249.9',
  );
  expect(body.bonusesBlock.amount).toBe(24);
});
