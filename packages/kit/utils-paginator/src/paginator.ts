import type {Effects, Result, Update} from '@lmco/core-runtime';
import {next, pair} from '@lmco/core-runtime';
import {withRequestId} from './request-id';

/** The phases of a list that the server hands out page by page. */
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
      readonly data: {readonly data: Pages; readonly requestId: string};
    };

export type PageRequest = {readonly effect: Effects; readonly requestId: string};

export type PaginatorConfig<Page, Pages> = {
  /** Joins a page to those shown; without any it makes the first pages out of it. */
  readonly mergePage: (page: Page, pages: Pages | undefined) => Pages;
  /** Requests the page after the given ones, or the first. */
  readonly makeRequestEffect: (pages: Pages | undefined) => PageRequest;
  readonly makeCancelEffect: () => Effects;
  readonly isEmpty: (pages: Pages) => boolean;
  readonly isFull: (pages: Pages) => boolean;
};

export type Paginator<Page, Pages, E = unknown> = {
  readonly init: () => Update<PaginationState<Pages, E>>;
  readonly restart: (state: PaginationState<Pages, E>) => Update<PaginationState<Pages, E>>;
  readonly refresh: (state: PaginationState<Pages, E>) => Update<PaginationState<Pages, E>>;
  readonly loadMore: (state: PaginationState<Pages, E>) => Update<PaginationState<Pages, E>>;
  readonly setResult: (
    state: PaginationState<Pages, E>,
    result: Result<Page, E>,
  ) => PaginationState<Pages, E>;
};

/** Moves a list's pagination state. It keeps nothing itself, so an update makes one whenever it needs one. */
export const makePaginator = <Page, Pages, E = unknown>(
  config: PaginatorConfig<Page, Pages>,
): Paginator<Page, Pages, E> => {
  type State = PaginationState<Pages, E>;
  const {mergePage, makeRequestEffect, makeCancelEffect, isEmpty, isFull} = config;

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

  return {
    init: () => {
      const {effect, requestId} = request(undefined);
      return pair<State, Effects>({type: PaginationType.RESTARTING, data: {requestId}}, effect);
    },

    restart,

    refresh: state => {
      if (!hasPages(state)) return restart();
      const {effect, requestId} = request(undefined);
      return pair<State, Effects>(
        {type: PaginationType.REFRESHING, data: {data: state.data.data, requestId}},
        [makeCancelEffect(), effect],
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

    setResult: (state, result) => {
      switch (state.type) {
        case PaginationType.RESTARTING:
        case PaginationType.REFRESHING:
        case PaginationType.LOADING_MORE:
          break;
        default:
          return state;
      }
      if (result.ok) {
        const pages = state.type === PaginationType.LOADING_MORE ? state.data.data : undefined;
        const merged = mergePage(result.success, pages);
        return isEmpty(merged) ? {type: PaginationType.EMPTY} : shown(merged);
      }
      // A failed load never costs the pages that are on the screen.
      switch (state.type) {
        case PaginationType.RESTARTING:
          return {type: PaginationType.EMPTY_ERROR, data: {error: result.error}};
        case PaginationType.LOADING_MORE:
          return {type: PaginationType.DATA, data: {data: state.data.data}};
        case PaginationType.REFRESHING:
          return shown(state.data.data);
      }
    },
  };
};

type WithPages<Pages> = Extract<PaginationState<Pages>, {readonly data: {readonly data: Pages}}>;

/** Whether the list has pages to show, in whatever phase. */
export const hasPages = <Pages>(state: PaginationState<Pages>): state is WithPages<Pages> =>
  state.type === PaginationType.DATA ||
  state.type === PaginationType.FULL_DATA ||
  state.type === PaginationType.LOADING_MORE ||
  state.type === PaginationType.REFRESHING;

const NO_PRODUCTS: readonly never[] = [];

/** The products of a list whose pages are merged into one record. */
export const getProducts = <Product>(
  state: PaginationState<{readonly products: readonly Product[]}>,
): readonly Product[] => (hasPages(state) ? state.data.data.products : NO_PRODUCTS);

export const updatePaginator = <State extends {readonly paginator: unknown}>(
  state: State,
  paginator: State['paginator'],
): State => ({...state, paginator});
