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

const setUp = () => {
  const clock = {now: Date.UTC(2026, 0, 15, 12)};
  const context = createContext({now: () => clock.now, print: () => {}});
  const app = fastify();
  subscriptionRoutes(app, context);
  saleRoutes(app, context);
  const {id} = context.accounts.byPhone(customers.company.phone)!;
  const sendRequest = async (url: string, body?: object) => {
    const headers = {authorization: `Token token=${context.sessions.open(id).accessToken}`};
    const method = body ? 'POST' : 'GET';
    const answer = await app.inject({method, url: prefix + url, headers, ...(body && {payload: body})});
    return answer.json();
  };
  const openPage = async () => {
    const {paymentPageUrl} = await sendRequest('/offer/payment');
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
    const {controlLink} = (await sendRequest('/subscription')).data;
    await send('/subscription', {key: new URL(controlLink).searchParams.get('key')!});
  };
  const subscriptionState = async () => {
    const {isAwaited, subscription} = (await sendRequest('/subscription')).data;
    return isAwaited ? 'awaited' : subscription ? 'active' : 'none';
  };
  return {clock, sendRequest, openPage, press, cancel, subscriptionState};
};

it('starts a paid subscription once, and sells no second one', async () => {
  const {clock, sendRequest, openPage, press, cancel, subscriptionState} = setUp();
  const [payment, onAnotherPhone] = [await openPage(), await openPage()];
  await press(payment, 'paid');
  expect(await subscriptionState()).toBe('active');
  expect((await press(onAnotherPhone, 'paid')).statusCode).toBe(200);
  // The first response may have been lost.
  expect((await press(payment, 'refused')).headers.location).toContain('olvaPrimeSubscriptionState=applied');
  expect(await sendRequest('/offer/payment')).toMatchObject({statusCode: 422});
  expect(await sendRequest('/attach', {payment})).toEqual({isPrimeApplied: true});
  expect(await sendRequest('/attach', {payment: onAnotherPhone})).toMatchObject({statusCode: 404});

  // The subscription renews itself until the customer cancels it. Then it ends after the last paid day.
  clock.now += 31 * DAY;
  expect(await subscriptionState()).toBe('active');
  await cancel();
  expect(await subscriptionState()).toBe('active');
  clock.now += 29 * DAY;
  expect(await sendRequest('/attach', {payment})).toMatchObject({statusCode: 404});
  expect(await subscriptionState()).toBe('none');
  await press(await openPage(), 'refused');
  expect(await subscriptionState()).toBe('none');
});

it.each([
  [false, 10],
  [true, 2],
])(
  'starts a subscription with a delayed payment later (the app has asked for it: %s) after %s minutes',
  async (isAsked, minutes) => {
    const {clock, sendRequest, openPage, press, subscriptionState} = setUp();
    const payment = await openPage();
    await press(payment, 'late');
    if (isAsked) expect(await sendRequest('/attach', {payment})).toEqual({isPrimeApplied: false});
    clock.now += minutes * MINUTE - 1;
    expect(await subscriptionState()).toBe('awaited');
    expect(await sendRequest('/offer/payment')).toMatchObject({statusCode: 422});
    clock.now += 1;
    expect(await subscriptionState()).toBe('active');
  },
);
