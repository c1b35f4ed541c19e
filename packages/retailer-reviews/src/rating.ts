import type {Env, MessageOf, Update} from '@lmco/core-runtime';
import {m, makeUpdate, multiModule, next, pair} from '@lmco/core-runtime';
import type {StoreRatings} from '@lmco/fmodule-store-filtered-screen';
import {StoreRatingsHttpSchema} from '@lmco/fmodule-store-filtered-screen';
import {FeatureFlags, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import type {HttpAnswer} from '@lmco/smodule-http';
import {Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {ReviewedRetailer} from './ids';
import {REVIEWS_LIST_SCREEN} from './ids';

export type RatingFlags = {readonly retailer: ReviewedRetailer; readonly storeId: number};
export type RatingState = {
  readonly rating?: {readonly value: number; readonly reviewsCount: number};
  /** Else the rating leads nowhere. */
  readonly isReviewsEnabled: boolean;
};

export const ratingMsgs = m.messages({
  ratingLoaded: m.payload<HttpAnswer<StoreRatings>>(),
  ratingPressed: m.payload('void'),
});
export type RatingMsg = MessageOf<typeof ratingMsgs>;
type RatingEnv = Env<RatingFlags>;

export const initRating = ({id, flags}: RatingEnv): Update<RatingState> => {
  const [{enabled}, track] = publicFeatureFlagsApi.getFeatureState(FeatureFlags.RESTAURANT_REVIEWS_SCREEN);
  return pair({isReviewsEnabled: enabled}, [
    track,
    publicHttpApi.get({
      path: Paths.Stores.storesRating([flags.storeId]),
      schema: StoreRatingsHttpSchema,
      invoker: {moduleId: id, resultMsg: ratingMsgs.ratingLoaded.type},
    }),
  ]);
};

export const updateRating = makeUpdate<RatingState, RatingMsg, RatingEnv>({
  // Nobody comes for the rating: without it the page is as good.
  ratingLoaded: (state, response, {flags}) => {
    const answer = readAnswer(response);
    const found = answer.ok && answer.success.data.find(({storeId}) => storeId === flags.storeId);
    if (!found) return next(state);
    return next({...state, rating: {value: found.rating, reviewsCount: found.ratingsCount ?? 0}});
  },
  ratingPressed: (state, _, {flags: {retailer, storeId}}) =>
    pair(
      state,
      makeNavigateEffect({
        name: REVIEWS_LIST_SCREEN,
        params: {storeId, retailer: {...retailer, rating: state.rating}},
      }),
    ),
});

/** What guests think of a restaurant, on its page. */
export const ratingDefinition = multiModule<RatingMsg, RatingState, RatingFlags>('retailer-rating').define({
  init: initRating,
  update: updateRating,
});
