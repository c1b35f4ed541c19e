import type {Effects, Env} from '@lmco/core-runtime';
import {isSingleEffect} from '@lmco/core-runtime';
import {expect, it} from 'vitest';
import type {Flags} from './ids';
import type {Msg} from './messages';
import {disposeAllScreens, msgs, onProductChanged} from './messages';
import type {State} from './state';
import {selectShownInstanceId, updateInitState} from './state';
import {onDispose, update} from './update';

const env = {id: 'variants', flags: {params: {}, initialProductId: 10}} as unknown as Env<Flags>;

type Plain = {readonly type: string; readonly data: Readonly<Record<string, unknown>>};
const flatten = (effects: Effects): readonly Plain[] =>
  Array.isArray(effects) ? effects.flatMap(flatten) : isSingleEffect(effects) ? [effects as Plain] : [];

/**
 * The products whose instances were started, the instances that were disposed of, and whether an error was
 * shown.
 */
const outcome = (effects: Effects) => {
  const plain = flatten(effects);
  const spawns = plain.flatMap(({data}) => (data.flags as Flags | undefined)?.params ?? []);
  return {
    started: spawns.map(params => (params as {productId?: number}).productId),
    fromVariants: spawns.map(
      params => (params as {isFromMultiProductScreen?: boolean}).isFromMultiProductScreen,
    ),
    ended: plain.flatMap(({data}) => data.instanceModuleId ?? []),
    isTold: JSON.stringify(effects).includes('Что-то пошло не так'),
  };
};

const walk = (start: State, ...messages: readonly Msg[]) => {
  let [state, effects]: readonly [State, Effects] = [start, []];
  for (const message of messages) [state, effects] = update(message, state, env);
  return {state, ...outcome(effects)};
};

const pick = (productId: number | string) => onProductChanged({productId, groupsScrollX: {}});
const spawned = (productId: number) =>
  msgs.SPAWNED_PRODUCT_SCREEN({ok: true, instanceId: `page ${productId}`, extra: productId});
const loaded = (productId: number, isSuccessfull = true) =>
  msgs.PRODUCT_SCREEN_LOADED({isSuccessfull, productId, instanceID: `page ${productId}`});

const first = walk(updateInitState(10), pick(10), spawned(10), loaded(10)).state;

it('shows the variant that was selected last, in whatever order they load', () => {
  const start = walk(updateInitState(10), pick(10));
  expect(start).toMatchObject({started: [10], fromVariants: [false]});
  const loading = walk(start.state, spawned(10)).state;
  expect(selectShownInstanceId(loading)).toBe('page 10');
  const second = walk(first, pick(11));
  expect(second).toMatchObject({started: [11], fromVariants: [true]});
  const again = walk(second.state, pick('11'));
  expect(again).toMatchObject({started: [], state: second.state});
  const both = walk(second.state, spawned(11), pick(12), spawned(12), loaded(12), loaded(11)).state;
  expect(both).toMatchObject({currentProductId: 12, nextProductId: undefined});
  expect(selectShownInstanceId(both)).toBe('page 12');
  // A variant that the customer has already looked at shows at once.
  expect(walk(both, pick('11'))).toMatchObject({started: [], state: {currentProductId: '11'}});
});

it('returns to a variant that is still loading without starting it twice', () => {
  const returned = walk(first, pick(11), spawned(11), pick(12), pick(11));
  expect(returned.started).toEqual([]);
  expect(walk(returned.state, loaded(11)).state.currentProductId).toBe(11);
});

it('keeps the visible variant when another one fails to load', () => {
  const failed = walk(first, pick(11), spawned(11), loaded(11, false));
  expect(failed).toMatchObject({ended: ['page 11'], isTold: true, state: {currentProductId: 10}});
  expect(failed.state).toMatchObject({nextProductId: undefined, loadingInstanceIds: {}});
  const notStarted = msgs.SPAWNED_PRODUCT_SCREEN({ok: false, moduleId: '', extra: 11});
  expect(walk(first, pick(11), notStarted)).toMatchObject({isTold: true, state: {currentProductId: 10}});
  // Another variant was selected meanwhile and is still loading.
  expect(walk(first, pick(11), pick(12), notStarted).state.nextProductId).toBe(12);
});

it('keeps the first product even if it failed to load, because its screen can retry', () => {
  const failed = walk(updateInitState(10), pick(10), spawned(10), loaded(10, false));
  expect(failed).toMatchObject({ended: [], isTold: false});
  expect(selectShownInstanceId(failed.state)).toBe('page 10');
});

it('disposes of all its instances, including those that are still loading', () => {
  const {state} = walk(first, pick(11), spawned(11));
  expect(walk(state, disposeAllScreens()).ended).toEqual(['page 10', 'page 11']);
  expect(outcome(onDispose(state)).ended).toEqual(['page 10', 'page 11']);
});

it('throws on an unknown message', () => {
  expect(() => update({type: 'other'} as never, first, env)).toThrow(
    'Unknown ProductMultiScreen message: {"type":"other"}',
  );
});
