import type {ShipAddress} from '@lmco/core-utils';
import {PaginationType} from '@lmco/utils-paginator';
import {expect, it} from 'vitest';
import {
  makeInitialInitState,
  makeInitialReadyListState,
  makeInitialRootErrorState,
  makeListPagesUpdater,
  makePrevTtlTimeUpdater,
} from './state';

const home = {city: 'Кленовск', street: 'улица Баумана'} as ShipAddress;
const pages = {type: PaginationType.DATA, data: {data: ['Пиццерия']}} as const;

it('has pages only in the ready state, but the time of loading in every state', () => {
  const ready = makeInitialReadyListState<readonly string[]>(home, {prevTtlTime: 1000});
  expect(ready.data).toMatchObject({
    pages: {type: PaginationType.EMPTY},
    shippingAddress: home,
    prevTtlTime: 1000,
    isBarsArenaEnabled: false,
  });
  expect(makeListPagesUpdater(ready, pages).data).toEqual({...ready.data, pages});
  const given = makeInitialReadyListState<readonly string[]>(home, {
    pages,
    shippingAddress: {} as ShipAddress,
  });
  expect(given.data).toMatchObject({pages, shippingAddress: home, prevTtlTime: null});
  for (const state of [makeInitialInitState(), makeInitialRootErrorState()]) {
    expect(makeListPagesUpdater(state, pages)).toBe(state);
    expect(makePrevTtlTimeUpdater(state, 5)).toEqual({...state, data: {...state.data, prevTtlTime: 5}});
  }
});
