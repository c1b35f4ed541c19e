/*
 * Checks the request-based paginator by comparing complete pairs of state and effects. The effects
 * are plain values that are never run: a fake server response is handed straight to `setResult` or
 * `receive`. One configuration, whose merged value is simply the array of pages, serves most
 * tests, while the tests for request ids and for renewing build their own variants.
 */
import {
  asModuleId,
  makeDelayedDispatchEffect,
  makeDispatchEffect,
  makeErrRes,
  makeSucRes,
  map,
} from '@lmco/core-runtime';
import {describe, expect, it} from 'vitest';
import type {PaginationState, PaginatorConfig} from '../index';
import {getProducts, hasPages, makePaginator, PaginationType} from '../index';

type Page = {readonly items: readonly number[]; readonly nextPage: number | null};
type Pages = readonly Page[];

const http = asModuleId('http');
const cancel = makeDispatchEffect({type: 'abort', data: 'list'}, http);
/**
 * Without a `requestId` this is what the configuration returns; with one it is what the paginator
 * should send after adding the id.
 */
const request = (page: number, requestId?: string) =>
  makeDispatchEffect(
    {
      type: 'request',
      data: {path: `items?page=${page}`, invoker: {moduleId: 'list', resultMsg: 'got'}, requestId},
    },
    http,
  );

/**
 * The number of loaded pages decides the next request: none gives page 1, and one loaded page
 * gives page 2. The id is returned beside the effect and not inside it, so the expected requests
 * below also prove that the paginator inserts it.
 */
const config: PaginatorConfig<Page, Pages> = {
  mergePage: (page, pages = []) => [...pages, page],
  makeRequestEffect: pages => ({effect: request((pages?.length ?? 0) + 1), requestId: 'list'}),
  makeCancelEffect: () => cancel,
  isEmpty: pages => pages.every(page => page.items.length === 0),
  isFull: pages => pages.at(-1)?.nextPage === null,
};
const paginator = makePaginator(config);

const first: Page = {items: [1, 2], nextPage: 2};
const last: Page = {items: [3], nextPage: null};
/**
 * Counts as both empty and full, which shows that the check for emptiness comes first.
 */
const nothing: Page = {items: [], nextPage: null};

/**
 * One example of each state type. `satisfies` checks them against the union but keeps the exact
 * type of each entry, so `states.data` can be used as a `DATA` state.
 */
const states = {
  empty: {type: PaginationType.EMPTY},
  restarting: {type: PaginationType.RESTARTING, data: {requestId: 'list'}},
  failed: {type: PaginationType.EMPTY_ERROR, data: {error: 'offline'}},
  data: {type: PaginationType.DATA, data: {data: [first]}},
  full: {type: PaginationType.FULL_DATA, data: {data: [first, last]}},
  loadingMore: {type: PaginationType.LOADING_MORE, data: {data: [first], requestId: 'list'}},
  refreshing: {type: PaginationType.REFRESHING, data: {data: [first, last], requestId: 'list'}},
} satisfies Record<string, PaginationState<Pages>>;

describe('paginated list', () => {
  it('requests the next page only if there is one and no request is running', () => {
    expect([...paginator.loadMore(states.data)]).toEqual([states.loadingMore, request(2, 'list')]);
    // Leaves out the one state that may load more. The others must come back unchanged with an
    // empty list of effects.
    const {data: _, ...others} = states;
    for (const state of Object.values(others)) expect([...paginator.loadMore(state)]).toEqual([state, []]);
  });

  it('cancels the running request and loads the first page, keeping the visible pages only on refresh', () => {
    // The order matters: the cancel effect comes before the new request, and both concern the same
    // id 'list'.
    const effects = [cancel, request(1, 'list')];
    for (const state of Object.values(states)) {
      expect([...paginator.restart(state)]).toEqual([states.restarting, effects]);
      expect([...paginator.refresh(state)]).toEqual([
        hasPages<Pages>(state)
          ? {type: PaginationType.REFRESHING, data: {data: state.data.data, requestId: 'list'}}
          : states.restarting,
        effects,
      ]);
    }
    // The initial load has nothing to cancel, so its effect is the request alone and not a list.
    expect([...paginator.init()]).toEqual([states.restarting, request(1, 'list')]);
  });

  it.each([
    ['the first page', states.restarting, makeSucRes(first), states.data],
    [
      'an only page',
      states.restarting,
      makeSucRes(last),
      {type: PaginationType.FULL_DATA, data: {data: [last]}},
    ],
    ['an empty and complete page', states.restarting, makeSucRes(nothing), states.empty],
    ['the last page', states.loadingMore, makeSucRes(last), states.full],
    ['a refreshed page, alone', states.refreshing, makeSucRes(first), states.data],
    ['a first failure', states.restarting, makeErrRes('offline'), states.failed],
    ['a failed next page', states.loadingMore, makeErrRes('offline'), states.data],
    ['a failed refresh of a complete list', states.refreshing, makeErrRes('offline'), states.full],
    ['a response that was not requested', states.data, makeSucRes(last), states.data],
  ] as const)('handles %s', (_name, state, result, expected) => {
    // A failed next page returns to `DATA`, so it can be tried again. A failed refresh is
    // classified from the old pages instead: [first, last] ends with a null `nextPage`, so it
    // becomes `FULL_DATA`.
    expect(paginator.setResult(state, result)).toEqual(expected);
  });

  it('adds the request id inside delayed and mapped effects, so that the request can be cancelled', () => {
    // Builds a paginator around the given effect and returns only the effects of `init`, where the
    // id should have been added.
    const withEffect = (effect: ReturnType<typeof map>) =>
      makePaginator<Page, Pages>({
        mergePage: page => [page],
        makeRequestEffect: () => ({effect, requestId: 'list'}),
        makeCancelEffect: () => cancel,
        isEmpty: () => false,
        isFull: () => false,
      }).init()[1];
    const data = {path: 'items', invoker: {}};
    const later = (requestId?: string) =>
      makeDelayedDispatchEffect({type: 'request', data: {...data, requestId}}, http, {timeMs: 5});
    // This effect is not a request and must pass through unchanged, although it sits in the same
    // list as one.
    const tracking = makeDispatchEffect({type: 'track', data: {event: 'seen'}}, asModuleId('analytics'));
    expect(withEffect(map([later(), tracking], 'wrapped'))).toEqual(
      map([later('list'), tracking], 'wrapped'),
    );
    // An id that the request already has is kept, and 'list' does not replace it.
    expect(withEffect(map(later('chosen'), 'wrapped'))).toEqual(map(later('chosen'), 'wrapped'));
  });

  it('returns no products while the list is empty', () => {
    const products = [{id: 1}];
    // `toBe` checks that the same array is returned and not a copy.
    expect(getProducts({type: PaginationType.DATA, data: {data: {products}}})).toBe(products);
    expect(getProducts({type: PaginationType.EMPTY})).toEqual([]);
  });

  it('reloads all visible pages and replaces them at once', () => {
    // `count` makes `renew` continue past the first page. Without it the paginator counts 0 for
    // old and new pages alike, so one page would be enough.
    const counting = makePaginator<Page, Pages>({...config, count: pages => pages.length});
    const fresh: Page = {items: [7], nextPage: 2};
    const two = {type: PaginationType.DATA, data: {data: [first, first]}};
    const [renewing] = counting.renew(two);
    // One fresh page is fewer than the two old ones, so page 2 is requested while the state still
    // shows the old pages.
    const [half, effects] = counting.receive(renewing, makeSucRes(fresh));
    expect([hasPages(half) && half.data.data, effects]).toEqual([[first, first], request(2, 'list')]);
    // The second page brings the count to 2, which reaches the old count, so the fresh pages
    // replace the old ones and nothing more is requested.
    expect([...counting.receive(half, makeSucRes(fresh))]).toEqual([
      {type: PaginationType.DATA, data: {data: [fresh, fresh]}},
      [],
    ]);
    // Products that no longer exist leave the list. If a page fails, the old list stays.
    expect(counting.receive(renewing, makeSucRes(last))[0]).toEqual({
      type: PaginationType.FULL_DATA,
      data: {data: [last]},
    });
    // The half-finished reload is dropped, and the old pages return as `DATA` because their last
    // page has a next one.
    expect(counting.receive(half, makeErrRes('offline'))[0]).toEqual(two);
  });
});
