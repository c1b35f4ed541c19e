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
    /** The next page didn't come. Only the customer asks for it again. */
    readonly isMoreLost?: boolean;
    readonly deletedIds: readonly number[];
  };
};

export const showRetailer = (retailer: ReviewedRetailer): ShownRetailer => ({
  ...retailer,
  rating: getRetailerRatingData(retailer.rating),
});

export const makeInitialState = (retailer: ReviewedRetailer | undefined, pages: Pages): State => ({
  type: 'INIT',
  data: {
    retailer: retailer && showRetailer(retailer),
    pages,
    isNeedSendViewEvent: true,
    deletedIds: [],
  },
});
export const updateReviews = ({data}: State, pages: Pages): State => ({
  type: 'READY',
  data: {...data, pages, isMoreLost: false},
});
export const updateAnalyticsState = (state: State): State => ({
  ...state,
  data: {...state.data, isNeedSendViewEvent: false},
});

export type ShownReview = ReviewDTO & {readonly userPicColor: string; readonly date: string};
export type ListItem = 'skeleton' | 'dummy' | 'count' | ShownReview;

export const REVIEWS_LIST_SKELETON: readonly ListItem[] = ['skeleton', 'skeleton', 'skeleton', 'skeleton'];

const shownReviews = new WeakMap<ReviewDTO, ShownReview>();

/** The same record for the same review: its row isn't drawn again. */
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
  const received = hasPages(pages) ? pages.data.data.flatMap(page => page.reviews) : [];
  // One that was written meanwhile moves another to the next page, which brings it again.
  const reviews = [...new Map(received.map(review => [review.id, review])).values()].filter(
    ({id}) => !deletedIds.includes(id),
  );
  const deletedCount = received.filter(({id}) => deletedIds.includes(id)).length;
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
    isMoreLost: data.isMoreLost === true,
    // Of all there are, not only of those that have come: the number would else grow while they are read.
    reviewCountText: getReviewCountString(
      Math.max(totalCount - deletedCount, reviews.length),
      t('counter.review'),
      ['', t('counter.reviewEnd1'), t('counter.reviewEnd2')],
    ),
  };
};
