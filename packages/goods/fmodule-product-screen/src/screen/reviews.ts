import type {Effects, Env, SpawnAnswer, Update} from '@lmco/core-runtime';
import {makeDisposeEffect, next, none, pair} from '@lmco/core-runtime';
import type {CanPostFeedback} from '@lmco/fmodule-product-feedback';
import {
  ERROR_CAN_POST_FEEDBACK,
  ProductFeedbackBlockPlace,
  productFeedbackPublicApi,
} from '@lmco/fmodule-product-feedback';
import {msgs as carouselMsgs, productsFeedback} from '@lmco/fmodule-products-feedback';
import {EScreens} from '@lmco/smodule-navigation';
import {getAnalyticParams} from './analytics';
import type {Flags} from './ids';
import {msgs} from './messages';
import type {LoadedData, State} from './state';
import {StateType} from './state';
import {updateCanPostFeedback, updateProductFeedbackInstanceID} from './updates';

type ScreenEnv = Env<Flags>;

/** Starts the module with the reviews of the product. */
export const startReviews = (
  {
    product,
    productAddedAnalyticParams,
    productAddRequestSentAnalyticParams,
    isFlowAdditionalOrder,
  }: LoadedData,
  env: ScreenEnv,
): Effects => {
  const {params} = env.flags;
  return productFeedbackPublicApi.spawnModule(
    {
      product,
      storeId: product.storeId,
      retailerId: product.retailerId,
      promoId: params.analyticsParams?.promoId,
      isFeedback: params.isFeedback,
      score: params.score,
      allReviewsData: {
        isProductCardOpenedFromProductsFeedbackCarousel:
          params.productsFeedbackCarouselModuleId !== undefined,
      },
      analyticsParams: getAnalyticParams(env),
      productAddedAnalyticParams,
      productAddRequestSentAnalyticParams,
      isFlowAdditionalOrderFromParams: isFlowAdditionalOrder,
      additionalOrderParams: params.additionalOrderParams,
      isSpgProductStack: params.isSpgProductStack,
    },
    msgs.feedbackSpawned.type,
  );
};

/** The customer may have written a review or signed in meanwhile. */
export const refreshReviews = ({productFeedbackInstanceID: id, canPostFeedback}: LoadedData): Effects =>
  id !== undefined && canPostFeedback !== undefined
    ? [
        productFeedbackPublicApi.refreshCanPostFeedback(id),
        productFeedbackPublicApi.refreshActualFeedback(id),
      ]
    : none();

/** Opens the form if the previous screen has passed a score, otherwise all reviews. */
const openReviewsFromParams = ({flags: {params}}: ScreenEnv, instanceId: string): Effects =>
  params.score
    ? productFeedbackPublicApi.openForm(instanceId, {
        score: params.score,
        place: ProductFeedbackBlockPlace.ProductCardBottom,
        isOpenedDirectlyFromCarousel: params.productsFeedbackCarouselModuleId !== undefined,
      })
    : productFeedbackPublicApi.openAllReviews(instanceId);

export const reviewHandlers = {
  feedbackSpawned: (state: State, answer: SpawnAnswer, env: ScreenEnv): Update<State> => {
    if (state.type !== StateType.LOADED)
      // The screen was reloaded meanwhile and will start another instance.
      return pair(state, answer.ok ? makeDisposeEffect({instanceModuleId: answer.instanceId}) : none());
    if (!answer.ok) return next(updateCanPostFeedback(state.data, ERROR_CAN_POST_FEEDBACK));
    const {instanceId} = answer;
    const {isFeedback, isFromMultiProductScreen} = env.flags.params;
    // The reviews open only if the link asks for them, only for the first variant, and only if the customer
    // is still on this screen.
    const isAsked =
      isFeedback && !isFromMultiProductScreen && env.currentRoute?.name === EScreens.PRODUCT_SCREEN;
    return pair(updateProductFeedbackInstanceID(state.data, instanceId), [
      productFeedbackPublicApi.subscribeToCanPostFeedback(
        env.id,
        msgs.canPostFeedbackReceived.type,
        instanceId,
      ),
      productFeedbackPublicApi.loadCanPostFeedback(instanceId),
      productFeedbackPublicApi.loadActualFeedback(instanceId),
      isAsked ? openReviewsFromParams(env, instanceId) : none(),
    ]);
  },
  canPostFeedbackReceived: (state: State, record: CanPostFeedback, env: ScreenEnv): Update<State> => {
    if (state.type !== StateType.LOADED) return next(state);
    const {productsFeedbackCarouselModuleId: carouselId} = env.flags.params;
    const permissionMsg = carouselMsgs.canPostFeedbackUpdated({...record, productId: state.data.product.id});
    return pair(
      updateCanPostFeedback(state.data, record),
      carouselId === undefined ? none() : productsFeedback.send(permissionMsg, carouselId),
    );
  },
  onFeedbackPress: (state: State): Update<State> =>
    pair(
      state,
      state.type === StateType.LOADED && state.data.productFeedbackInstanceID !== undefined
        ? productFeedbackPublicApi.openAllReviews(state.data.productFeedbackInstanceID)
        : none(),
    ),
};
