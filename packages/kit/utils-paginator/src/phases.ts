import {EState} from './page-loader';
import {PaginationType} from './paginator';

type Typed = {readonly type: string};

const isOneOf =
  <const Type extends string>(...types: readonly Type[]) =>
  <State extends Typed>(state: State): state is Extract<State, {readonly type: Type}> =>
    (types as readonly string[]).includes(state.type);

// These work for both kinds of paginated lists.
export const isEmpty = isOneOf(PaginationType.EMPTY, EState.Empty);
export const isData = isOneOf(PaginationType.DATA, EState.Data);
export const isFullData = isOneOf(PaginationType.FULL_DATA, EState.FullData);
export const isFetchingMore = isOneOf(PaginationType.LOADING_MORE, EState.NewPageProgress);
export const isRefreshing = isOneOf(PaginationType.REFRESHING, EState.Refresh);
export const isEmptyError = isOneOf(PaginationType.EMPTY_ERROR, EState.EmptyError);

export const isLoading = isOneOf(PaginationType.RESTARTING);
export const isLoaded = isOneOf(PaginationType.EMPTY, PaginationType.DATA, PaginationType.FULL_DATA);

export const isInitialLoading = isOneOf(EState.EmptyProgress);
export const isReloadingAfterError = isOneOf(EState.EmptyErrorProgress);
export const isRestarting = isOneOf(EState.Restart);
