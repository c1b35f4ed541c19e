import type {Effects, Env} from '@lmco/core-runtime';
import {isSingleEffect} from '@lmco/core-runtime';
import {convertDtoToProduct, makeProductDTO} from '@lmco/smodule-products';
import {expect, it} from 'vitest';
import {handleOnAddPress, handleOnPlusPress, handleOpenCustomInputModal} from './add-handlers';
import type {CommonState, Flags} from './common-state';

type Sent = {readonly data: {readonly moduleId: string; readonly msg: {readonly type: string}}};
const flatten = (effects: Effects): readonly Sent[] =>
  Array.isArray(effects)
    ? effects.flatMap(flatten)
    : isSingleEffect(effects)
      ? [effects as unknown as Sent]
      : [];

const product = convertDtoToProduct(makeProductDTO({id: 7}));
const env = {
  id: 'reviews',
  flags: {product, storeId: 1},
  state: {get: () => undefined, has: () => false},
} as unknown as Env<Flags>;
const stateOf = (isFlowAdditionalOrderFromParams: boolean) => ({
  commonState: {isFlowAdditionalOrderFromParams, isReadyToShowCustomInputTooltip: false} as CommonState,
  reviews: 3,
});

it.each([
  [false, 'onPlusPress'],
  [true, 'onPlusPressAdditionalOrder'],
])('adds to a placed order: %s', (isForPlacedOrder, type) => {
  const [state, effects] = handleOnAddPress(stateOf(isForPlacedOrder), undefined, env);
  expect(state).toMatchObject({reviews: 3, commonState: {isReadyToShowCustomInputTooltip: true}});
  expect(flatten(effects).map(({data}) => data.msg.type)).toEqual([type]);
});

it('puts one pack of the reviewed product into the cart', () => {
  const [, effects] = handleOnPlusPress(stateOf(false), undefined, env);
  const changes = flatten(effects).filter(({data}) => data?.msg?.type === 'changePacks');
  expect(changes).toMatchObject([{data: {msg: {data: {product: {id: '7'}, packs: 'one-more', added: {}}}}}]);
});

it('opens a bottom sheet that names the product, to enter the amount', () => {
  const open = (analyticsParams?: CommonState['analyticsParams']) =>
    handleOpenCustomInputModal(
      {commonState: {...stateOf(false).commonState, analyticsParams}},
      undefined,
      env,
    )[1];
  expect(JSON.stringify(open({source: 'search'}))).toMatch(
    /ProductCustomInputModal.*"showProductInfo":true.*"source":"search","storeId":1,"sourceType":"all_reviews"/,
  );
  expect(flatten(open())).toEqual([]);
});
