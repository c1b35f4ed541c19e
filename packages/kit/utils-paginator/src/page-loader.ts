/*
 * Runs a paged list as a state machine: `updatePagination` takes a message and a state and returns
 * the next state with an optional effect. A load effect calls `loadPage` and dispatches its
 * outcome as a new message, which comes back through the same function. Running loads are not
 * cancelled; a response is used only if its page number is the one the current state waits for.
 * Errors go into the state when there is no content to show, and to `onError` when there is.
 */
import type {EffectFunction, Update} from '@lmco/core-runtime';
import {makeFunctionEffect, next, pair} from '@lmco/core-runtime';

/** The states of a list whose pages come from a `loadPage` function. */
export const EState = {
  Empty: 'Empty',
  EmptyProgress: 'EmptyProgress',
  EmptyError: 'EmptyError',
  EmptyErrorProgress: 'EmptyErrorProgress',
  Data: 'Data',
  Refresh: 'Refresh',
  Restart: 'Restart',
  NewPageProgress: 'NewPageProgress',
  FullData: 'FullData',
} as const;

type Phase = typeof EState;
/**
 * `value` is the merged content of all loaded pages, and `pageCount` is how many were merged. The
 * next page number is derived from this count, so both must change together.
 */
type LoadedPages<Value> = {readonly pageCount: number; readonly value: Value};

export type PageListState<Value> =
  | {readonly type: Phase['Empty'] | Phase['EmptyProgress'] | Phase['Restart']; readonly data?: undefined}
  | {
      readonly type: Phase['EmptyError'] | Phase['EmptyErrorProgress'];
      readonly data: {readonly error: unknown};
    }
  | {
      readonly type: Phase['Data'] | Phase['Refresh'] | Phase['NewPageProgress'] | Phase['FullData'];
      readonly data: LoadedPages<Value>;
    };

/** Whether a page, or the merged value, has more to come, is empty, or is the last one. */
export const EPageState = {
  Data: 'Data',
  Empty: 'Empty',
  FullData: 'FullData',
} as const;

export type PageState = (typeof EPageState)[keyof typeof EPageState];

export const EPaginationMsg = {
  Refresh: 'Refresh',
  Restart: 'Restart',
  LoadMore: 'LoadMore',
  NewPage: 'NewPage',
  PageError: 'PageError',
} as const;

type Msg = typeof EPaginationMsg;

/** A response has the number of the requested page, so that outdated responses can be ignored. */
export type PaginationMsg<Page> =
  | {readonly type: Msg['Refresh'] | Msg['Restart'] | Msg['LoadMore']; readonly data?: undefined}
  | {readonly type: Msg['NewPage']; readonly data: {readonly page: Page; readonly pageNumber: number}}
  | {readonly type: Msg['PageError']; readonly data: {readonly error: unknown; readonly pageNumber: number}};

export const refreshMsg = {type: EPaginationMsg.Refresh} as const;
export const restartMsg = {type: EPaginationMsg.Restart} as const;
export const loadMoreMsg = {type: EPaginationMsg.LoadMore} as const;
/**
 * `pageNumber` must be the number that was requested, since the reducer compares it with the page
 * its state expects and drops the message if they differ.
 */
export const newPageMsg = <Page>(page: Page, pageNumber: number) =>
  ({type: EPaginationMsg.NewPage, data: {page, pageNumber}}) as const;
export const pageErrorMsg = (error: unknown, pageNumber: number) =>
  ({type: EPaginationMsg.PageError, data: {error, pageNumber}}) as const;

/**
 * Page numbers start at 1. A rejected promise becomes a `PageError` message.
 */
export type LoadPage<Page> = (pageNumber: number) => Promise<Page>;

/**
 * Splits the configuration from the call, so `updatePagination` can bind `loadPage` once and then
 * create an effect for each page number.
 */
export const makeLoadPageEffect =
  <Page>(loadPage: LoadPage<Page>) =>
  (pageNumber: number): EffectFunction =>
    makeFunctionEffect(async dispatch => {
      let answer: PaginationMsg<Page>;
      try {
        // `await` inside the `try` catches a synchronous throw of `loadPage` as well as a
        // rejection.
        answer = newPageMsg(await loadPage(pageNumber), pageNumber);
      } catch (error) {
        answer = pageErrorMsg(error, pageNumber);
      }
      // Dispatching after the `try` keeps an exception thrown by `dispatch` itself from being
      // turned into a page error.
      dispatch(answer);
    });

/**
 * Wraps the callback in an effect, so the reducer does not call `onError` itself while it computes
 * a state.
 */
export const makeErrorHandlerEffect =
  (onError: (error: unknown) => void) =>
  (error: unknown): EffectFunction =>
    makeFunctionEffect(() => onError(error));

/** The number of the page that the list is loading. */
const getRequestedPage = <Value>(state: PageListState<Value>): number | undefined => {
  // Must agree with the loads started below: a new loading state that is missing here would have
  // its responses ignored.
  switch (state.type) {
    case EState.EmptyProgress:
    case EState.EmptyErrorProgress:
    case EState.Restart:
    case EState.Refresh:
      return 1;
    case EState.NewPageProgress:
      return state.data.pageCount + 1;
    // No load is expected in these states, and `undefined` equals no page number, so a late
    // response changes nothing.
    default:
      return undefined;
  }
};

/** Creates the `update` function of such a list. */
export const updatePagination = <Page, Value>(
  loadPage: LoadPage<Page>,
  onError: (error: unknown) => void,
  /** Must append the page in the state `NewPageProgress`, and start a new value in all other states. */
  mergeValue: (state: PageListState<Value>, page: Page) => Value,
  classifyPage: (page: Page) => PageState,
  classifyValue?: (value: Value) => PageState,
): ((msg: PaginationMsg<Page>, state: PageListState<Value>) => Update<PageListState<Value>>) => {
  type State = PageListState<Value>;
  const load = makeLoadPageEffect(loadPage);
  const reportError = makeErrorHandlerEffect(onError);

  // Starts again from page 1. `keepsValue` is true for a refresh, which leaves the old content in
  // the state, and false for a restart, which drops it.
  const reload = (state: State, keepsValue: boolean): Update<State> => {
    switch (state.type) {
      // The old error is kept during the retry, whichever of the two messages caused it, so
      // `getError` can still return it.
      case EState.EmptyError:
        return pair<State, EffectFunction>({type: EState.EmptyErrorProgress, data: state.data}, load(1));
      case EState.Empty:
        return pair<State, EffectFunction>({type: EState.EmptyProgress}, load(1));
      case EState.Restart:
        // A refresh during a restart moves to `EmptyProgress` and loads page 1 again, while a
        // second restart changes nothing.
        return keepsValue ? pair<State, EffectFunction>({type: EState.EmptyProgress}, load(1)) : next(state);
      case EState.Data:
      case EState.NewPageProgress:
      case EState.FullData:
        return pair<State, EffectFunction>(
          keepsValue ? {type: EState.Refresh, data: state.data} : {type: EState.Restart},
          load(1),
        );
      // The remaining states already wait for page 1, so a repeated message does not start a
      // second load.
      default:
        return next(state);
    }
  };

  // Turns an accepted page into the next state. With two pages loaded, a next page gives
  // `pageCount` 3; after a reload the count is 1, whatever it was before.
  const addPage = (state: State, page: Page): State => {
    const pageState = classifyPage(page);
    const isNextPage = state.type === EState.NewPageProgress;
    // An empty first page empties the list, even if a refresh was still showing old content.
    if (pageState === EPageState.Empty && !isNextPage) return {type: EState.Empty};
    return {
      // An empty page after others is the end of the list. Otherwise the list would request the next page
      // forever.
      type: pageState === EPageState.Data ? EState.Data : EState.FullData,
      data: {pageCount: isNextPage ? state.data.pageCount + 1 : 1, value: mergeValue(state, page)},
    };
  };

  const fail = (state: State, error: unknown): Update<State> => {
    switch (state.type) {
      case EState.Refresh: {
        // `Refresh` does not record whether the list was complete before, so this is worked out
        // again from the value. Without `classifyValue` the list becomes `Data` and can load more.
        const isFull = classifyValue?.(state.data.value) === EPageState.FullData;
        return pair<State, EffectFunction>(
          {type: isFull ? EState.FullData : EState.Data, data: state.data},
          reportError(error),
        );
      }
      case EState.NewPageProgress:
        // Loading more starts only from `Data`, so this restores the earlier state. The count is
        // unchanged, so the next attempt asks for the same page.
        return pair<State, EffectFunction>({type: EState.Data, data: state.data}, reportError(error));
      default:
        // There is no content to keep here, so the error is stored in the state and `onError` is
        // not called.
        return next({type: EState.EmptyError, data: {error}});
    }
  };

  return (msg, state) => {
    switch (msg.type) {
      case EPaginationMsg.Refresh:
        return reload(state, true);
      case EPaginationMsg.Restart:
        return reload(state, false);
      case EPaginationMsg.LoadMore:
        // Accepted only in `Data`, which prevents parallel next-page loads and requests after the
        // last page.
        return state.type === EState.Data
          ? pair<State, EffectFunction>(
              {type: EState.NewPageProgress, data: state.data},
              load(state.data.pageCount + 1),
            )
          : next(state);
      case EPaginationMsg.NewPage:
        return next(msg.data.pageNumber === getRequestedPage(state) ? addPage(state, msg.data.page) : state);
      case EPaginationMsg.PageError:
        return msg.data.pageNumber === getRequestedPage(state) ? fail(state, msg.data.error) : next(state);
    }
  };
};

export const basePaginationUpdate = updatePagination;

/** The error that an empty list shows, also while it retries. */
export const getError = <Value>(state: PageListState<Value>): unknown =>
  state.type === EState.EmptyError || state.type === EState.EmptyErrorProgress ? state.data.error : null;
