import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {RestaurantAnswer, ReviewsPage} from './server';

/** `isRetry` marks the second attempt, after the response to the first one was lost. */
export type Deletion = {readonly id: number; readonly isRetry: boolean};

export const msgs = m.messages({
  GO_BACK: m.payload('void'),
  /** With the review's id. */
  START_DELETE: m.payload<number>(),
  DELETE_CONFIRMED: m.payload<{readonly id: number}>(),
  REVIEW_DELETED: m.payload<HttpAnswer<unknown, Deletion>>(),
  REVIEWS_LIST_LOAD_MORE: m.payload('void'),
  REVIEWS_LIST_REFRESH: m.payload('void'),
  REVIEWS_LIST_RESTART: m.payload('void'),
  restaurantLoaded: m.payload<HttpAnswer<RestaurantAnswer>>(),
  REVIEWS_RECEIVED: m.payload<HttpAnswer<ReviewsPage>>(),
});
export type Msg = MessageOf<typeof msgs>;

export const goBackMsg = msgs.GO_BACK();
export const startDeletingMsg = msgs.START_DELETE;
export const loadMoreMsg = msgs.REVIEWS_LIST_LOAD_MORE();
export const refreshMsg = msgs.REVIEWS_LIST_REFRESH();
export const restartMsg = msgs.REVIEWS_LIST_RESTART();
