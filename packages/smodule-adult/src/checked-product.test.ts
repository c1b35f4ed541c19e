import {makeAnswer, makeRefusal} from '@lmco/smodule-http';
import {expect, it} from 'vitest';
import {handleProductInfoLoaded} from './checked-product';

const analyticParams = {productSku: ['7'], source: 'cart', type: 'add'};
const checking = {currentCheckParams: {analyticParams}};

it.each([
  ['a store', makeAnswer({product: {storeId: '15'}}), {msg: {data: 15}}],
  ['no store', makeAnswer({product: {storeId: 0}}), analyticParams],
  ['an empty one', makeAnswer({product: {storeId: ''}}), analyticParams],
  ['nonsense', makeAnswer('store 15'), analyticParams],
  ['nothing at all', makeRefusal(0), analyticParams],
])('goes by the store that the answer names, or asks for the age: %s', (_, answer, expected) => {
  const [state, effect] = handleProductInfoLoaded(checking, answer);
  expect(state).toBe(checking);
  expect(effect).toMatchObject({data: expected});
  expect(handleProductInfoLoaded({}, answer)[1]).toEqual([]);
});
