import type {Env, Message, Update} from '@lmco/core-runtime';
import {asModuleId, makeDispatchEffect, next, pair} from '@lmco/core-runtime';
import {putOneBadge} from '@lmco/smodule-badges';
import type {BadgesData, ProductBadgeSet} from '@lmco/smodule-products';
import type {PaginationState} from '@lmco/utils-paginator';
import {hasPages, isFetchingMore, isFullData, isRefreshing} from '@lmco/utils-paginator';

// The list of all recommended products, which keeps its cards beside its pages.

type WithFullStateSubscribers = {
  readonly subscribersToFullState: readonly {readonly moduleId: string; readonly resultMsg: string}[];
};

/** Tells whoever follows the whole state which message has changed it. */
export const subscribeToFullState = <State extends WithFullStateSubscribers>(
  [state, effects]: Update<State>,
  {type}: Message,
): Update<State> =>
  pair(state, [
    effects,
    ...state.subscribersToFullState.map(({moduleId, resultMsg}) =>
      makeDispatchEffect({type: resultMsg, data: {msgType: type}}, asModuleId(moduleId)),
    ),
  ]);

type Recommended = {readonly sku: string; readonly productBadges?: ProductBadgeSet | null};

export type RecommendationsState = WithFullStateSubscribers & {
  readonly paginator: PaginationState<{readonly products: readonly Recommended[]}>;
  readonly products: readonly Recommended[];
};

/** The end of the list is in sight: more is asked for by its own message, unless there is none or it is on its way. */
export const handleEndReached =
  (loadMore: Message) =>
  <State extends {readonly paginator: PaginationState<unknown>}>(
    state: State,
    _: unknown,
    {id}: Pick<Env, 'id'>,
  ): Update<State> =>
    isFullData(state.paginator) || isFetchingMore(state.paginator) || isRefreshing(state.paginator)
      ? next(state)
      : pair(state, makeDispatchEffect(loadMore, asModuleId(id)));

export type BadgesMsg = Message & {readonly data: {readonly state: Pick<BadgesData, 'data'>}};

/** Badges of these products have come. */
export const handleReceiveBadges = <State extends RecommendationsState>(
  state: State,
  message: BadgesMsg,
): Update<State> => {
  const {paginator} = state;
  const put = putOneBadge(message.data.state.data.productBadges);
  if (!hasPages(paginator) || !put) return next(state);
  const pages = paginator.data.data;
  return subscribeToFullState(
    next({
      ...state,
      products: put(state.products),
      paginator: {...paginator, data: {...paginator.data, data: {...pages, products: put(pages.products)}}},
    }),
    message,
  );
};
