import type {Effects, Result, Update} from '@lmco/core-runtime';
import {next, pair} from '@lmco/core-runtime';
import {withRequestId} from './request-id';

/** The states of a list that the server returns page by page. */
export const PaginationType = {
  EMPTY: 'pagination/EMPTY',
  RESTARTING: 'pagination/RESTARTING',
  EMPTY_ERROR: 'pagination/EMPTY_ERROR',
  DATA: 'pagination/DATA',
  FULL_DATA: 'pagination/FULL_DATA',
  LOADING_MORE: 'pagination/LOADING_MORE',
  REFRESHING: 'pagination/REFRESHING',
} as const;

type Phase = typeof PaginationType;

export type PaginationState<Pages, E = unknown> =
  | {readonly type: Phase['EMPTY']; readonly data?: undefined}
  | {readonly type: Phase['RESTARTING']; readonly data: {readonly requestId: string}}
  | {readonly type: Phase['EMPTY_ERROR']; readonly data: {readonly error: E}}
  | {readonly type: Phase['DATA'] | Phase['FULL_DATA']; readonly data: {readonly data: Pages}}
  | {
      readonly type: Phase['LOADING_MORE'] | Phase['REFRESHING'];
      readonly data: {
        readonly data: Pages;
        readonly requestId: string;
        /** The pages that `renew` has loaded so far. They replace the old ones all at once. */
        readonly reloadedPages?: Pages | null;
      };
    };

export type PageRequest = {readonly effect: Effects; readonly requestId: string};

export type PaginatorConfig<Page, Pages> = {
  /** Adds a page to the loaded ones. Without loaded pages, it creates them from this page. */
  readonly mergePage: (page: Page, pages: Pages | undefined) => Pages;
  /** Requests the page after the given ones, or the first page. */
  readonly makeRequestEffect: (pages: Pages | undefined) => PageRequest;
  readonly makeCancelEffect: () => Effects;
  readonly isEmpty: (pages: Pages) => boolean;
  readonly isFull: (pages: Pages) => boolean;
  /** The number of loaded items. `renew` loads at least as many as there were. */
  readonly count?: (pages: Pages) => number;
};

export type Paginator<Page, Pages, E = unknown> = {
  readonly init: () => Update<PaginationState<Pages, E>>;
  readonly restart: (state: PaginationState<Pages, E>) => Update<PaginationState<Pages, E>>;
  readonly refresh: (state: PaginationState<Pages, E>) => Update<PaginationState<Pages, E>>;
  /**
   * Reloads all visible pages, so that the customer keeps their scroll position. Pass the responses to
   * `receive`.
   */
  readonly renew: (state: PaginationState<Pages, E>) => Update<PaginationState<Pages, E>>;
  readonly loadMore: (state: PaginationState<Pages, E>) => Update<PaginationState<Pages, E>>;
  readonly receive: (
    state: PaginationState<Pages, E>,
    result: Result<Page, E>,
  ) => Update<PaginationState<Pages, E>>;
  readonly setResult: (
    state: PaginationState<Pages, E>,
    result: Result<Page, E>,
  ) => PaginationState<Pages, E>;
};

/**
 * Updates the pagination state of a list. It has no state of its own, so `update` can create a paginator
 * whenever it needs one.
 */
export const makePaginator = <Page, Pages, E = unknown>(
  config: PaginatorConfig<Page, Pages>,
): Paginator<Page, Pages, E> => {
  type State = PaginationState<Pages, E>;
  const {mergePage, makeRequestEffect, makeCancelEffect, isEmpty, isFull, count = () => 0} = config;

  const request = (pages: Pages | undefined): PageRequest => {
    const {effect, requestId} = makeRequestEffect(pages);
    return {effect: withRequestId(effect, requestId), requestId};
  };

  const shown = (data: Pages): State => ({
    type: isFull(data) ? PaginationType.FULL_DATA : PaginationType.DATA,
    data: {data},
  });

  const restart = (): Update<State> => {
    const {effect, requestId} = request(undefined);
    return pair<State, Effects>({type: PaginationType.RESTARTING, data: {requestId}}, [
      makeCancelEffect(),
      effect,
    ]);
  };

  const refresh = (state: State): Update<State> => {
    if (!hasPages(state)) return restart();
    const {effect, requestId} = request(undefined);
    return pair<State, Effects>({type: PaginationType.REFRESHING, data: {data: state.data.data, requestId}}, [
      makeCancelEffect(),
      effect,
    ]);
  };

  const setResult = (state: State, result: Result<Page, E>): State => {
    switch (state.type) {
      case PaginationType.RESTARTING:
      case PaginationType.REFRESHING:
      case PaginationType.LOADING_MORE:
        break;
      default:
        return state;
    }
    if (result.ok) {
      const pages =
        state.type === PaginationType.LOADING_MORE
          ? state.data.data
          : isRenewing(state)
            ? state.data.reloadedPages
            : undefined;
      const merged = mergePage(result.success, pages ?? undefined);
      return isEmpty(merged) ? {type: PaginationType.EMPTY} : shown(merged);
    }
    // A failed load keeps the pages that are already visible.
    switch (state.type) {
      case PaginationType.RESTARTING:
        return {type: PaginationType.EMPTY_ERROR, data: {error: result.error}};
      case PaginationType.LOADING_MORE:
        return {type: PaginationType.DATA, data: {data: state.data.data}};
      case PaginationType.REFRESHING:
        return shown(state.data.data);
    }
  };

  return {
    init: () => {
      const {effect, requestId} = request(undefined);
      return pair<State, Effects>({type: PaginationType.RESTARTING, data: {requestId}}, effect);
    },

    restart,

    refresh,

    renew: state => {
      const [refreshing, effects] = refresh(state);
      return pair<State, Effects>(
        refreshing.type === PaginationType.REFRESHING
          ? {...refreshing, data: {...refreshing.data, reloadedPages: null}}
          : refreshing,
        effects,
      );
    },

    loadMore: state => {
      if (state.type !== PaginationType.DATA) return next(state);
      const {effect, requestId} = request(state.data.data);
      return pair<State, Effects>(
        {type: PaginationType.LOADING_MORE, data: {data: state.data.data, requestId}},
        effect,
      );
    },

    setResult,

    receive: (state, result) => {
      const received = setResult(state, result);
      const isWhole =
        !result.ok ||
        !isRenewing(state) ||
        received.type !== PaginationType.DATA ||
        count(received.data.data) >= count(state.data.data);
      if (isWhole) return next(received);
      const {data: reloadedPages} = received.data;
      const {effect, requestId} = request(reloadedPages);
      return pair<State, Effects>({...state, data: {...state.data, requestId, reloadedPages}}, effect);
    },
  };
};

type WithPages<Pages> = Extract<PaginationState<Pages>, {readonly data: {readonly data: Pages}}>;

/** Whether the list has pages to show, in any state. */
export const hasPages = <Pages>(state: PaginationState<Pages>): state is WithPages<Pages> =>
  state.type === PaginationType.DATA ||
  state.type === PaginationType.FULL_DATA ||
  state.type === PaginationType.LOADING_MORE ||
  state.type === PaginationType.REFRESHING;

type Renewing<Pages> = {
  readonly type: Phase['REFRESHING'];
  readonly data: {readonly data: Pages; readonly requestId: string; readonly reloadedPages: Pages | null};
};

/** Whether the list is reloading all its visible pages. */
export const isRenewing = <Pages>(state: PaginationState<Pages>): state is Renewing<Pages> =>
  state.type === PaginationType.REFRESHING && state.data.reloadedPages !== undefined;

const NO_PRODUCTS: readonly never[] = [];

/** Returns the products of a list whose pages are merged into one object. */
export const getProducts = <Product>(
  state: PaginationState<{readonly products: readonly Product[]}>,
): readonly Product[] => (hasPages(state) ? state.data.data.products : NO_PRODUCTS);

export const updatePaginator = <State extends {readonly paginator: unknown}>(
  state: State,
  paginator: State['paginator'],
): State => ({...state, paginator});
