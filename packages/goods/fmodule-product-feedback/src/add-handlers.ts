import type {Env, Update} from '@lmco/core-runtime';
import {asModuleId, makeDispatchEffect, none, pair} from '@lmco/core-runtime';
import {publicAdditionalOrderApi} from '@lmco/smodule-additional-order';
import {ProductAddedSourceType} from '@lmco/smodule-analytics';
import {publicCustomInputApi} from '@lmco/smodule-product-custom-input';
import {publicProductOperationApi} from '@lmco/smodule-product-operations';
import type {CommonState, Flags} from './common-state';
import {msgs} from './messages';

type WithCommonState = {readonly commonState: CommonState};
type ScreenEnv = Env<Flags>;

/** Adds the product to the cart or to an order that is already placed. */
export const handleOnAddPress = <State extends WithCommonState>(
  state: State,
  _: undefined,
  env: ScreenEnv,
): Update<State> => {
  const {commonState} = state;
  const isForPlacedOrder =
    commonState.isFlowAdditionalOrderFromParams ||
    publicAdditionalOrderApi.isAddingToOrder(env.flags.product, env);
  return pair(
    {...state, commonState: {...commonState, isReadyToShowCustomInputTooltip: true}},
    makeDispatchEffect(
      isForPlacedOrder ? msgs.onPlusPressAdditionalOrder() : msgs.onPlusPress(),
      asModuleId(env.id),
    ),
  );
};

export const handleOnPlusPress = <State extends WithCommonState>(
  state: State,
  _: undefined,
  {flags: {product}}: ScreenEnv,
): Update<State> => {
  const {productAddedAnalyticParams = {}, productAddRequestSentAnalyticParams = {}} = state.commonState;
  return pair(state, [
    publicProductOperationApi.addOne(
      product,
      productAddedAnalyticParams,
      productAddRequestSentAnalyticParams,
    ),
    product.isAlcohol ? none() : publicAdditionalOrderApi.makeShowMergeAvailableNotification(),
  ]);
};

/** The customer has to confirm first, because the order will cost more. */
export const handleOnPlusPressAdditionalOrder = <State extends WithCommonState>(
  state: State,
  _: undefined,
  {flags: {product, additionalOrderParams: order}}: ScreenEnv,
): Update<State> =>
  pair(
    state,
    publicAdditionalOrderApi.addProduct({
      product,
      order,
      analyticsParams: {...state.commonState.productAddedAnalyticParams, sourceType: 'product_card'},
    }),
  );

export const handleOnMinusPress = <State extends WithCommonState>(
  state: State,
  _: undefined,
  {flags: {product}}: ScreenEnv,
): Update<State> =>
  pair(
    state,
    publicProductOperationApi.removePacks(product, state.commonState.productAddedAnalyticParams ?? {}),
  );

/**
 * Opens the bottom sheet to enter an amount. It shows the product, because here the product is above all the
 * reviews.
 */
export const handleOpenCustomInputModal = <State extends WithCommonState>(
  state: State,
  _: undefined,
  {flags: {product, storeId}}: ScreenEnv,
): Update<State> => {
  const {analyticsParams} = state.commonState;
  return pair(
    state,
    analyticsParams
      ? publicCustomInputApi.spawn({
          product,
          showProductInfo: true,
          analyticParams: {...analyticsParams, storeId, sourceType: ProductAddedSourceType.allReviews},
        })
      : none(),
  );
};
