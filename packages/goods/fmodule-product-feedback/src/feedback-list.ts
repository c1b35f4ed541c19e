import type {Effects, Update} from '@lmco/core-runtime';
import {makeDispatchEffect, next, pair} from '@lmco/core-runtime';
import {Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {makeCloseScreenEffect, makeNavigateEffect} from '@lmco/smodule-navigation';
import type {Paginator} from '@lmco/utils-paginator';
import {hasPages, makePaginator, PaginationType} from '@lmco/utils-paginator';
import {
  makeProductReviewsSortInitiatedEffect,
  makeReviewRenderedEffect,
  makeReviewSortedEffect,
} from './analytics';
import {MODAL_PRODUCT_FEEDBACK_SORTING} from './ids';
import type {FeedbackListMsg, PaginatorMsg} from './messages';
import {makeFeedbackListPaginatorMsg, msgs, paginatorMsgs, refreshMsg, wrapAnswerForPart} from './messages';
import type {FeedbackEnv} from './part';
import {makePartUpdate} from './part';
import type {EProductFeedbackSortingType, FeedbacksPage, ProductFeedback} from './server';
import {EProductFeedbackSortingType as ESorting, FeedbacksListHttpSchema} from './server';
import type {FeedbacksListState, FeedbacksPaginatorState, SortItem, State} from './state';
import {t} from './texts';

/** In the order in which they are displayed. */
export const SORTING_ITEMS: readonly SortItem[] = [
  {type: ESorting.CREATED_DESC, title: t('feedbackList.sorting.createdDesc')},
  {type: ESorting.RATING_DESC, title: t('feedbackList.sorting.ratingDesc')},
  {type: ESorting.RATING_ASC, title: t('feedbackList.sorting.ratingAsc')},
];

const NONE: readonly ProductFeedback[] = [];

export const getFeedbacksSelector = ({
  feedbacksListPaginatorState: state,
}: Pick<State, 'feedbacksListPaginatorState'>): readonly ProductFeedback[] =>
  hasPages(state) ? state.data.data.flatMap(({feedbacks}) => feedbacks) : NONE;

/**
 * `key` identifies the requests. It must be different for each product, otherwise one list would cancel the
 * requests of another.
 */
export const makeFeedbacksPaginator = (
  env: FeedbackEnv,
  key: string,
  sortType: EProductFeedbackSortingType,
): Paginator<FeedbacksPage, readonly FeedbacksPage[]> =>
  makePaginator({
    mergePage: (page, pages = []) => [...pages, page],
    makeRequestEffect: pages => ({
      requestId: key,
      effect: publicHttpApi.get({
        path: Paths.feedback.GetFeedbackList(
          env.flags.storeId,
          env.flags.product.sku,
          // The first page has the number 0, the second has 2.
          pages?.length ? pages.length + 1 : 0,
          sortType,
        ),
        schema: FeedbacksListHttpSchema,
        requestId: key,
        invoker: {
          moduleId: env.id,
          resultMsg: wrapAnswerForPart(msgs.FEEDBACKS_LIST_PAGINATOR, paginatorMsgs.RECEIVE_FEEDBACKS),
        },
      }),
    }),
    makeCancelEffect: () => publicHttpApi.abort(key),
    // A product without reviews still has one page, which is empty.
    isEmpty: pages => pages.length === 0,
    isFull: pages => pages.at(-1)?.meta.nextPage === null,
  });

export const feedbackListPaginatorInit = (): FeedbacksPaginatorState => ({type: PaginationType.EMPTY});

export const updatePages = (
  msg: PaginatorMsg,
  state: FeedbacksPaginatorState,
  env: FeedbackEnv,
  sortType: EProductFeedbackSortingType,
): Update<FeedbacksPaginatorState> => {
  const paginator = makeFeedbacksPaginator(env, env.id, sortType);
  switch (msg.type) {
    case 'RESTART':
      return paginator.restart(state);
    case 'REFRESH':
      return paginator.refresh(state);
    case 'LOAD_MORE':
      return paginator.loadMore(state);
    case 'RECEIVE_FEEDBACKS':
      return next(paginator.setResult(state, readAnswer(msg.data)));
    default:
      return next(state);
  }
};

/** While another sort order is loading: the sort order of the reviews that are still visible. */
export const getPreviousSort = ({
  feedbacksListPaginatorState: pages,
  feedbacksListState: {selectedSort},
}: Pick<State, 'feedbacksListPaginatorState' | 'feedbacksListState'>): SortItem | undefined => {
  if (pages.type !== PaginationType.REFRESHING) return undefined;
  const active = pages.data.data[0]?.sort.find(option => option.active);
  return active && SORTING_ITEMS.find(({type}) => type === active.key && type !== selectedSort.type);
};

export const feedbackListInit = (): FeedbacksListState => ({
  selectedSort: {...(SORTING_ITEMS[0] as SortItem), active: true},
});

const refresh = (env: FeedbackEnv): Effects =>
  makeDispatchEffect(makeFeedbackListPaginatorMsg(refreshMsg), env.id);

export const feedbackListUpdate = makePartUpdate<FeedbacksListState, FeedbackListMsg>('FeedbackList', {
  OPEN_SORT_SELECTOR: (state, {feedbacksCount}, {env}) =>
    pair(state, [
      makeNavigateEffect({name: MODAL_PRODUCT_FEEDBACK_SORTING, params: {instanceID: env.id}}),
      makeProductReviewsSortInitiatedEffect(env.flags.product.sku, feedbacksCount),
    ]),

  CHANGE_SORTING: (state, type, {env}) => {
    const close = makeCloseScreenEffect(MODAL_PRODUCT_FEEDBACK_SORTING);
    if (type === state.selectedSort.type) return pair(state, close);
    const item = SORTING_ITEMS.find(sorting => sorting.type === type);
    if (!item) return next(state);
    const {sku, scoreDetails} = env.flags.product;
    return pair({selectedSort: {...item, active: true}}, [
      makeReviewSortedEffect(sku, type, scoreDetails?.feedbackCount ?? 0),
      refresh(env),
      close,
    ]);
  },

  REVIEW_RENDERED: (state, seen, {env}) => pair(state, makeReviewRenderedEffect(env.flags.product.sku, seen)),
});
