import {EState} from './page-loader';
import {PaginationType} from './paginator';

type WithType = {readonly type: string};

const makeTypeCheck =
  <const Type extends string>(...types: readonly Type[]) =>
  <State extends WithType>(state: State): state is Extract<State, {readonly type: Type}> =>
    (types as readonly string[]).includes(state.type);

// These work for both kinds of paginated lists.
export const isEmpty = makeTypeCheck(PaginationType.EMPTY, EState.Empty);
export const isData = makeTypeCheck(PaginationType.DATA, EState.Data);
export const isFullData = makeTypeCheck(PaginationType.FULL_DATA, EState.FullData);
export const isFetchingMore = makeTypeCheck(PaginationType.LOADING_MORE, EState.NewPageProgress);
export const isRefreshing = makeTypeCheck(PaginationType.REFRESHING, EState.Refresh);
export const isEmptyError = makeTypeCheck(PaginationType.EMPTY_ERROR, EState.EmptyError);

export const isLoading = makeTypeCheck(PaginationType.RESTARTING);
export const isLoaded = makeTypeCheck(PaginationType.EMPTY, PaginationType.DATA, PaginationType.FULL_DATA);

export const isInitialLoading = makeTypeCheck(EState.EmptyProgress);
export const isReloadingAfterError = makeTypeCheck(EState.EmptyErrorProgress);
export const isRestarting = makeTypeCheck(EState.Restart);
