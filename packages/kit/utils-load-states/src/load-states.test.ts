import {expect, expectTypeOf, it} from 'vitest';
import {
  idleLoadingReady,
  informationModal,
  loadingLoaded,
  loadingReadyError,
  makeEmptyState,
  makeErrorState,
  makeInitState,
  makeLoadingState,
  makeReadyState,
  readyReloadingError,
  updateStateValues,
} from '..';

it('keeps the search, and nothing of its results, while it loads again', () => {
  const ready = makeReadyState(makeInitState({currentQuery: 'сыр', isAgeConfirmed: true}), {stores: [1]});
  expectTypeOf(ready.data.stores).toEqualTypeOf<number[]>();
  const {type, data} = makeLoadingState(ready.data);
  expectTypeOf(data.currentQuery).toEqualTypeOf<string>();
  expect(type).toBe('Loading');
  expect(Object.keys(data).sort()).toEqual([
    'currentQuery',
    'inputValue',
    'isAgeConfirmed',
    'isSearchQueryEmpty',
    'itemsInCartByRetailer',
    'promoSelection',
    'type',
  ]);
  expect(data).toMatchObject({currentQuery: 'сыр', isAgeConfirmed: true, promoSelection: undefined});
});

it('hands the data on as it is, and changes only copies of it', () => {
  const state = makeInitState({query: 'a', page: 1});
  const failed = makeErrorState(state);
  expect([failed.data === state.data, makeEmptyState(state).data === state.data]).toEqual([true, true]);
  expect(updateStateValues(failed, {page: 2})).toEqual({type: 'Error', data: {query: 'a', page: 2}});
  expect(state.data.page).toBe(1);
  expect(updateStateValues<{type: string; data?: {page: number}}>({type: 'Init'}, {page: 3})).toEqual({
    type: 'Init',
    data: {page: 3},
  });
});

it.each([0, '', null, undefined])('leaves out data that is %j', value => {
  expect(idleLoadingReady.makeLoadingState(value)).toStrictEqual({type: 'LOADING'});
});

it('drops the failure when a provider reloads', () => {
  const {makeErrorState, makeReadyState, makeReloadingState} = readyReloadingError;
  const ready = makeReadyState({points: 5}, {isAuthorized: true, subscribers: [1]});
  expect(makeReloadingState(ready).data).toBe(ready.data);
  expect(makeReloadingState(makeErrorState('lost', ready.data))).toEqual({
    type: 'RELOADING',
    data: {isAuthorized: true, subscribers: [1]},
  });
});

it('names the phases as each set does', () => {
  expect([loadingLoaded.makeErrorState().type, loadingReadyError.makeErrorState().type]).toEqual([
    'LOAD_ERROR',
    'Error',
  ]);
  expect(informationModal.makeLoadingState(undefined, {id: 1})).toEqual({
    type: 'LOADING',
    data: {id: 1, modalData: null},
  });
});
