import type {PaginationState} from '@lmco/utils-paginator';
import {hasPages, isEmptyError, isLoading, isRefreshing} from '@lmco/utils-paginator';
import type {ReviewedRetailer} from './ids';
import type {RatingLabels} from './labels';
import {convertDate, getRetailerRatingData, getReviewCountString, getUserPicColor} from './labels';
import type {ReviewDTO, ReviewsPage} from './server';
import {t} from './texts';

export type Pages = PaginationState<readonly ReviewsPage[]>;
export type ShownRetailer = Omit<ReviewedRetailer, 'rating'> & {readonly rating: RatingLabels | null};

export type State = {
  readonly type: 'INIT' | 'READY';
  readonly data: {
    readonly retailer?: ShownRetailer | undefined;
    readonly pages: Pages;
    readonly isNeedSendViewEvent: boolean;
    /** The next page has failed to load. It is only requested again if the customer presses the button. */
    readonly isNextPageFailed?: boolean;
    readonly deletedIds: readonly number[];
  };
};

export const toShownRetailer = (retailer: ReviewedRetailer): ShownRetailer => ({
  ...retailer,
  rating: getRetailerRatingData(retailer.rating),
});

export const makeInitialState = (retailer: ReviewedRetailer | undefined, pages: Pages): State => ({
  type: 'INIT',
  data: {
    retailer: retailer && toShownRetailer(retailer),
    pages,
    isNeedSendViewEvent: true,
    deletedIds: [],
  },
});
export const updateReviews = ({data}: State, pages: Pages): State => ({
  type: 'READY',
  data: {...data, pages, isNextPageFailed: false},
});
export const updateAnalyticsState = (state: State): State => ({
  ...state,
  data: {...state.data, isNeedSendViewEvent: false},
});

export type ShownReview = ReviewDTO & {readonly userPicColor: string; readonly date: string};
export type ListItem = 'skeleton' | 'dummy' | 'count' | ShownReview;

export const REVIEWS_LIST_SKELETON: readonly ListItem[] = ['skeleton', 'skeleton', 'skeleton', 'skeleton'];

const shownReviews = new WeakMap<ReviewDTO, ShownReview>();

/** Returns the same object for the same review, so that its row doesn't re-render. */
const show = (review: ReviewDTO): ShownReview => {
  let shown = shownReviews.get(review);
  if (!shown) {
    shown = {...review, userPicColor: getUserPicColor(review.id), date: convertDate(review.createdAt)};
    shownReviews.set(review, shown);
  }
  return shown;
};

export const selectorReviewListScreen = ({type, data}: State) => {
  const {pages, retailer, deletedIds} = data;
  const loadedReviews = hasPages(pages) ? pages.data.data.flatMap(page => page.reviews) : [];
  // A new review moves another one to the next page, so that one can be loaded twice.
  const reviews = [...new Map(loadedReviews.map(review => [review.id, review])).values()].filter(
    ({id}) => !deletedIds.includes(id),
  );
  const deletedCount = loadedReviews.filter(({id}) => deletedIds.includes(id)).length;
  const totalCount = hasPages(pages) ? (pages.data.data.at(-1)?.meta?.totalCount ?? 0) : 0;
  const restarting = isLoading(pages);
  const listData: readonly ListItem[] = restarting
    ? REVIEWS_LIST_SKELETON
    : reviews.length > 0
      ? [...(retailer ? (['dummy'] as const) : []), 'count', ...reviews.map(show)]
      : [];
  return {
    restaurant: retailer,
    isReady: type === 'READY',
    isLoading: restarting,
    listData,
    isEmpty: !restarting && listData.length === 0,
    isFailed: isEmptyError(pages),
    isRefreshing: isRefreshing(pages),
    isNextPageFailed: data.isNextPageFailed === true,
    // Counts all reviews, not only the loaded ones. Otherwise the number would grow while the customer
    // scrolls.
    reviewCountText: getReviewCountString(
      Math.max(totalCount - deletedCount, reviews.length),
      t('counter.review'),
      ['', t('counter.reviewEnd1'), t('counter.reviewEnd2')],
    ),
  };
};
