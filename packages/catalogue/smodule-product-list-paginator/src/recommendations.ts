import type {Env, Message, Update} from '@lmco/core-runtime';
import {asModuleId, makeDispatchEffect, next, pair} from '@lmco/core-runtime';
import {makeAddFirstBadge} from '@lmco/smodule-badges';
import type {BadgesData, ProductBadgeSet} from '@lmco/smodule-products';
import type {PaginationState} from '@lmco/utils-paginator';
import {hasPages, isFetchingMore, isFullData, isRefreshing} from '@lmco/utils-paginator';

// For the list of all recommended products, which keeps its cards separate from its pages.

type WithFullStateSubscribers = {
  readonly subscribersToFullState: readonly {readonly moduleId: string; readonly resultMsg: string}[];
};

/** Tells the subscribers of the whole state which message has changed it. */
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

type RecommendedProduct = {readonly sku: string; readonly productBadges?: ProductBadgeSet | null};

export type RecommendationsState = WithFullStateSubscribers & {
  readonly paginator: PaginationState<{readonly products: readonly RecommendedProduct[]}>;
  readonly products: readonly RecommendedProduct[];
};

/** Sends `loadMore` when the end of the list is reached, unless the list is complete or already loading. */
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

/** Adds badges to the products after they have loaded. */
export const handleReceiveBadges = <State extends RecommendationsState>(
  state: State,
  message: BadgesMsg,
): Update<State> => {
  const {paginator} = state;
  const put = makeAddFirstBadge(message.data.state.data.productBadges);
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
