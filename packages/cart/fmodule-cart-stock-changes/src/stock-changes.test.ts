import {CartService} from '@lmco/cart-service';
import type {Effect, Env} from '@lmco/core-runtime';
import {asModuleId} from '@lmco/core-runtime';
import {instId as orderId} from '@lmco/smodule-current-order';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {describe, expect, it, vi} from 'vitest';
import {isAnyChangeRefused} from './handlers';
import type {StockChangesFlags} from './ids';
import type {ChangedItem} from './items';
import {findChangedItems, isAnyItemWithInsufficientStock} from './items';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';
import {update} from './update';

const line = (uuid: string, packs: number, maxPerOrder: number | null, active = true) =>
  ({
    uuid,
    packs,
    active,
    storeId: '3',
    retailerSku: `sku ${uuid}`,
    offerId: '7',
    itemOptions: [],
    product: {productSku: uuid, maxPerOrder, name: uuid, price: 10, priceType: 'PER_ITEM'},
  }) as unknown as ChangedItem['cartItem'];

const makeEnv = (uuid: string | undefined) =>
  ({
    id: asModuleId('stock'),
    flags: {clusterId: 'store-3'},
    state: {get: (id: string) => (id === orderId ? {data: {order: {uuid}}} : undefined)},
  }) as unknown as Env<StockChangesFlags>;

const makeReadyState = (count: number, isCartServiceEnabled: boolean): State => ({
  type: 'READY',
  data: {
    items: Array.from({length: count}, (_, i) => ({cartItem: line(`${i}`, 5, 2), nextPacks: 2})),
    isCartServiceEnabled,
  },
});

const run = (state: State, msg: Msg, env = makeEnv('cart')) => {
  const [after, effects] = update(msg, state, env);
  const text = ([effects].flat(9) as Effect[]).map(effect => JSON.stringify(effect));
  const count = (part: string) => text.filter(effect => effect.includes(part)).length;
  return {after, text, count};
};

const itemsWritten = (...results: readonly string[]) =>
  msgs.batchAnswered(makeAnswer({data: {items: results.map(result => ({result}))}}));

it('finds products of which the store has too few, but not those that are sold out', () => {
  const items = [line('enough', 2, 2), line('any', 50, null), line('gone', 3, 1, false)];
  expect(isAnyItemWithInsufficientStock(items)).toBe(false);
  expect(findChangedItems([...items, line('few', 3, 2)], '9')).toMatchObject([
    {cartItem: {uuid: 'few', retailerId: '9'}, nextPacks: 2},
  ]);
});

describe('accepting the changes', () => {
  it('sends the new amounts once, and subscribes to the outcome first', () => {
    const {after, text, count} = run(makeReadyState(2, true), msgs.closed());
    expect(text[0]).toContain('awaitWrites');
    expect(count('"packs":2')).toBe(2);
    expect(run(after, msgs.closed()).text).toEqual([]);
    const done = run(after, msgs.itemsWritten({hasRefusals: false}));
    expect([done.count('Что-то пошло не так'), done.count('stock')]).toEqual([0, 1]);
    expect(run(after, msgs.itemsWritten({hasRefusals: true})).count('Что-то пошло не так')).toBe(1);
  });

  it('fails only if the cart still has too many packs, not if the changes wait for a connection', () => {
    const items = [{cartItem: line('1', 5, 2), nextPacks: 2}];
    const getLine = vi.spyOn(CartService, 'getLocalCartItemBySelector');
    getLine.mockReturnValue({packs: 2} as never);
    expect(isAnyChangeRefused(items)).toBe(false);
    getLine.mockReturnValue({packs: 5} as never);
    expect(isAnyChangeRefused(items)).toBe(true);
    expect(getLine).toHaveBeenCalledWith({storeId: '3', retailerSku: 'sku 1', options: []});
  });

  it('sends twenty lines at a time if the current order keeps the cart', () => {
    const sent: number[] = [];
    let step = run(makeReadyState(41, false), msgs.closed());
    for (; step.count('items/batch') > 0; step = run(step.after, itemsWritten('OK', 'ERROR'))) {
      sent.push(step.count('Product Removed'));
      expect(step.text.at(-1)).toContain('items/batch');
    }
    expect(sent).toEqual([20, 20, 1]);
    expect(step.count('Что-то пошло не так')).toBe(1);
  });

  it('stops when a request fails, and sends nothing without a cart', () => {
    const {after} = run(makeReadyState(41, false), msgs.closed());
    const afterLostResponse = run(after, msgs.batchAnswered(makeErrorAnswer(0, undefined)));
    const without = run(makeReadyState(1, false), msgs.closed(), makeEnv(undefined));
    for (const {count} of [afterLostResponse, without])
      expect([count('items/batch'), count('Что-то пошло не так')]).toEqual([0, 1]);
  });
});
