import type {Env} from '@lmco/core-runtime';
import {afterEach, expect, it, vi} from 'vitest';
import {findMergeTargets} from './api';
import {cartAdditionalOrdersMsgs as msgs} from './messages';
import {initialState} from './state';
import {update} from './update';

const env = {} as Env;
const widget = (number: string, storeId: number, possible = true, total = 500) => ({
  number,
  orderNumber: number.split('-')[0],
  storeId,
  merge: {possible},
  total,
  deliveryWindowInfo: {endsAt: new Date('2026-05-01T10:00:00Z')},
});
const orderWidgets = [
  widget('C1-301', 301),
  widget('C2-301', 301, true, 900),
  widget('C3-301', 301, false),
  widget('C4-5', 5),
];

const targetsIn = (own: unknown) =>
  findMergeTargets(
    {
      state: {
        get: (id: string) => (id.startsWith('order-widgets') ? {data: {orderWidgets}} : own),
      },
    } as unknown as Env,
    301,
  );
const offersIn = (own: unknown) =>
  targetsIn(own).map(({number, isLoading}) => `${number}${isLoading ? ' loading' : ''}`);

it('offers the orders of the same shop that still take goods', () => {
  expect(offersIn(undefined)).toEqual(['C1-301', 'C2-301']);
  // They may come at the same time: their sums tell them apart.
  expect(new Set(targetsIn(undefined).map(({text}) => text)).size).toBe(2);
  const [hidden] = update(msgs.hideAdditionalOrderItem('C1-301'), initialState, env);
  expect(offersIn(hidden)).toEqual(['C2-301']);
});

afterEach(() => void vi.useRealTimers());

it.each([
  ['2026-05-01T08:00', /привезут к\s\d\d:00/],
  ['2026-04-30T08:00', /привезут завтра к\s\d\d:00/],
])('says on %s when the order comes', (now, expected) => {
  vi.useFakeTimers({now: new Date(now)});
  expect(targetsIn(undefined)[0]?.text).toMatch(expected);
});

it('puts the cart into one order only, until that has ended', () => {
  const into = (shipmentNumber: string) =>
    msgs.mergeToAdditionalOrder({shipmentNumber, orderNumber: '', storeId: 301});
  const [busy, asked] = update(into('C1-301'), initialState, env);
  expect(JSON.stringify(asked)).toContain('additional-order/mergeToAdditionalOrder');
  expect(offersIn(busy)).toEqual(['C1-301 loading', 'C2-301']);
  expect(update(into('C2-301'), busy, env)[0]).toBe(busy);
  const [ended] = update(msgs.mergerDataChanged({loading: false, error: null, success: null}), busy, env);
  expect(offersIn(ended)).toEqual(['C1-301', 'C2-301']);
});
