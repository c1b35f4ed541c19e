import type {Effects, Env} from '@lmco/core-runtime';
import {answerType} from '@lmco/core-runtime';
import {instanceModuleId as configId, makeReadyState} from '@lmco/smodule-app-config';
import {instId as orderId} from '@lmco/smodule-current-order';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {convertDtoToProduct, makeProductDTO} from '@lmco/smodule-products';
import {storesInstanceId} from '@lmco/smodule-stores';
import {expect, it} from 'vitest';
import type {Flags} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {OfferAnalytics, State} from './state';
import {selectProductCardBnplOfferState} from './state';
import {init, update} from './update';

const config = makeReadyState({
  config: {olvaBnpl: {minPrice: 1000, maxPrice: 30_000}, mobileExtend: {}},
  analyticsInfo: {analyticsKey: '', analyticsUrl: ''},
});
const stores = {data: {storesMap: {home: {storesDTO: [{id: 7, hasOlvaBnplAvailable: true}]}}}};

const home = {data: {lastShipAddress: {lat: 55, lon: 49}}};

const open = (
  more: Parameters<typeof makeProductDTO>[0] = {},
  storeId = 7,
  world: {known: unknown} = {known: stores},
) => {
  const product = convertDtoToProduct(makeProductDTO({id: 1, sku: 'duck', price: 1099, ...more}));
  const env = {
    id: 'schedule',
    flags: {product, storeId},
    state: {
      get: (id: string) => ({[configId]: config, [storesInstanceId]: world.known, [orderId]: home})[id],
    },
  } as unknown as Env<Flags>;
  let [state, effects]: readonly [State, Effects] = init(env);
  const startEffects = JSON.stringify(effects);
  const send = (message: Msg): string => {
    [state, effects] = update(message, state, env);
    return JSON.stringify(effects);
  };
  return {startEffects, send, show: () => selectProductCardBnplOfferState(state)};
};

const follow = (moduleId: string) =>
  msgs.addSubscriberToProductCardBnplOfferAnalyticsParams({
    moduleId,
    resultMsg: answerType<OfferAnalytics>('told'),
  });
const schedule = [
  {date: '2026-12-23', amount: 277},
  {date: '2027-01-06', amount: 274.1},
  {date: '2027-01-20', amount: 274.2},
];
const received = msgs.handlePaymentScheduleResponse(makeAnswer(schedule));

it('shows the first payment and the rest, and notifies subscribers in the order of their requests', () => {
  const {startEffects, send, show} = open();
  expect(startEffects).toMatch(/products\/duck\/payment_schedule\?price=1099&store_id=7/);
  expect(show()).toMatchObject({isLoading: true, bnplInfo: undefined});
  expect(send(follow('first'))).toContain('"hasPaymentScheduleResult":false,"hasBnplBanner":false');
  send(follow('second'));
  expect(send(received)).toMatch(/"hasBnplBanner":true.*first.*"hasBnplBanner":true.*second/);
  expect(show()).toMatchObject({
    isLoading: false,
    bnplInfo: {title: 'Сегодня за 277\u00a0₽', subtitle: 'Потом 548,30\u00a0₽\u00a0частями'},
  });
  expect(send(follow('late'))).toContain('"hasPaymentScheduleResult":true,"hasBnplBanner":true');
  expect(send(msgs.makeBNPLOfferPressed({productSku: 'duck'}))).toMatch(
    /ProductCardBnplOfferDetailsModalScreen.*"amount":274.2/,
  );
});

it.each([
  ['costs too little', {price: 999}],
  ['is sold out', {active: false}],
])('requests nothing for a product that %s', (_, more) => {
  const {startEffects, show} = open(more);
  expect([startEffects, show().isDisabled, show().isLoading]).toEqual(['[]', true, false]);
});

it.each([
  ['fails', makeErrorAnswer(500)],
  ['is empty', makeAnswer([])],
])('shows nothing if the response %s', (_, answer) => {
  const {send, show} = open();
  send(follow('page'));
  expect(send(msgs.handlePaymentScheduleResponse(answer))).toContain('"hasBnplBanner":false');
  expect(show()).toMatchObject({isLoading: false, bnplInfo: undefined});
  expect(send(msgs.makeBNPLOfferPressed({productSku: 'duck'}))).not.toContain('Modal');
});

it.each([
  ['requests the schedule when the store is known', 7, /payment_schedule/, true],
  ['requests nothing if the store offers no instalments', 8, /^\[\]$/, false],
])('%s', (_, storeId, expected, isLoading) => {
  const world: {known: unknown} = {known: undefined};
  const {startEffects, send, show} = open({}, storeId, world);
  expect([startEffects.includes('REFETCH_STORES'), show().isDisabled]).toEqual([true, true]);
  world.known = stores;
  expect(send(msgs.storesReceived({ok: true, success: []}))).toMatch(expected);
  expect(show().isLoading).toBe(isLoading);
});
