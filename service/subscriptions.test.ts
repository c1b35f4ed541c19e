// @vitest-environment node
import fastify from 'fastify';
import {expect, it} from 'vitest';
import {createContext} from './context';
import {routes as subscriptionRoutes} from './routes/subscription';
import {routes as saleRoutes} from './routes/subscription-sale';
import {customers} from './world/customers';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
const prefix = '/external_partners/services/olva_prime';

const begin = () => {
  const clock = {now: Date.UTC(2026, 0, 15, 12)};
  const context = createContext({now: () => clock.now, print: () => {}});
  const app = fastify();
  subscriptionRoutes(app, context);
  saleRoutes(app, context);
  const {id} = context.accounts.byPhone(customers.company.phone)!;
  const ask = async (url: string, body?: object) => {
    const headers = {authorization: `Token token=${context.sessions.open(id).accessToken}`};
    const method = body ? 'POST' : 'GET';
    const answer = await app.inject({method, url: prefix + url, headers, ...(body && {payload: body})});
    return answer.json();
  };
  const openPage = async () => {
    const {paymentPageUrl} = await ask('/offer/payment');
    return new URL(paymentPageUrl).searchParams.get('payment')!;
  };
  const send = (url: string, fields: Record<string, string>) =>
    app.inject({
      method: 'POST',
      url,
      headers: {'content-type': 'application/x-www-form-urlencoded'},
      payload: new URLSearchParams(fields).toString(),
    });
  const press = (payment: string, outcome: string) => send('/subscription/payment', {payment, outcome});
  const cancel = async () => {
    const {controlLink} = (await ask('/subscription')).data;
    await send('/subscription', {key: new URL(controlLink).searchParams.get('key')!});
  };
  const standing = async () => {
    const {isAwaited, subscription} = (await ask('/subscription')).data;
    return isAwaited ? 'awaited' : subscription ? 'active' : 'none';
  };
  return {clock, ask, openPage, press, cancel, standing};
};

it('starts a paid subscription once, and sells no second one', async () => {
  const {clock, ask, openPage, press, cancel, standing} = begin();
  const [payment, onAnotherPhone] = [await openPage(), await openPage()];
  await press(payment, 'paid');
  expect(await standing()).toBe('active');
  expect((await press(onAnotherPhone, 'paid')).statusCode).toBe(200);
  // The first response may have been lost.
  expect((await press(payment, 'refused')).headers.location).toContain('olvaPrimeSubscriptionState=applied');
  expect(await ask('/offer/payment')).toMatchObject({statusCode: 422});
  expect(await ask('/attach', {payment})).toEqual({isPrimeApplied: true});
  expect(await ask('/attach', {payment: onAnotherPhone})).toMatchObject({statusCode: 404});

  // The subscription renews itself until the customer cancels it. Then it ends after the last paid day.
  clock.now += 31 * DAY;
  expect(await standing()).toBe('active');
  await cancel();
  expect(await standing()).toBe('active');
  clock.now += 29 * DAY;
  expect(await ask('/attach', {payment})).toMatchObject({statusCode: 404});
  expect(await standing()).toBe('none');
  await press(await openPage(), 'refused');
  expect(await standing()).toBe('none');
});

it.each([
  [false, 10],
  [true, 2],
])(
  'starts a subscription later if its payment is delayed. Requested by the app: %s, after %s minutes',
  async (isAsked, minutes) => {
    const {clock, ask, openPage, press, standing} = begin();
    const payment = await openPage();
    await press(payment, 'late');
    if (isAsked) expect(await ask('/attach', {payment})).toEqual({isPrimeApplied: false});
    clock.now += minutes * MINUTE - 1;
    expect(await standing()).toBe('awaited');
    expect(await ask('/offer/payment')).toMatchObject({statusCode: 422});
    clock.now += 1;
    expect(await standing()).toBe('active');
  },
);
