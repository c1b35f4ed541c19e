import type {Env} from '@lmco/core-runtime';
import type {CanPostFeedback} from '@lmco/fmodule-product-feedback';
import type {RecommendationsAllState} from '@lmco/fmodule-recommendations-all';
import {instanceModuleId as adultId, getIsAgeConfirmed} from '@lmco/smodule-adult';
import type {BadgesData, Product, ProductForRender} from '@lmco/smodule-products';
import {getProductForRender} from '@lmco/smodule-products';
import type {LoadedData, LoadedState} from './state';
import {makeLoadedState} from './state';

const change = (data: LoadedData, changed: Partial<LoadedData>): LoadedState =>
  makeLoadedState({...data, ...changed});

/** The product as this customer may see it, given their age and the rules of its store. */
export const readShownProduct = (product: Product, env: Env) => {
  const isAgeConfirmed = getIsAgeConfirmed(env);
  const restrictionsInfo = env.state.get(adultId)?.restrictionsInfo;
  return {isAgeConfirmed, productForRender: getProductForRender(product, restrictionsInfo, isAgeConfirmed)};
};

export const updateProductForRender = (
  data: LoadedData,
  isAgeConfirmed: boolean,
  productForRender: ProductForRender,
) => change(data, {isAgeConfirmed, productForRender});

type AddedAnalytics = LoadedData['productAddedAnalyticParams'];

export const updateBadgesLoaded = (
  data: LoadedData,
  productBadgesInstanceID: string | undefined,
  productBadgesState: BadgesData,
  badgeAnalytics: AddedAnalytics,
  productAddedAnalyticParams: AddedAnalytics,
  productAddRequestSentAnalyticParams: AddedAnalytics,
) =>
  change(data, {
    productBadgesInstanceID,
    productBadgesState,
    badgeAnalytics,
    productAddedAnalyticParams,
    productAddRequestSentAnalyticParams,
  });

export const updateSentImageIds = (data: LoadedData, imageIndex: number) => {
  const {productImagesState} = data;
  const sentImageIds = [...productImagesState.sentImageIds, imageIndex];
  return change(data, {productImagesState: {...productImagesState, sentImageIds}});
};

/** Closes the full-screen photo. The reported photos stay reported. */
export const updateResetImagesState = (data: LoadedData) =>
  change(data, {productImagesState: {...data.productImagesState, isFullImageOpened: false}});

export const updateIsZooStoreProduct = (data: LoadedData, isZooStoreProduct: boolean) =>
  change(data, {isZooStoreProduct});

export const updateAlternativePricesLoading = (data: LoadedData) =>
  change(data, {isAlternativePricesLoading: true});

// The additional modules of the screen: their instance ids, and the data that they report.
export const updateProductFeedbackInstanceID = (data: LoadedData, productFeedbackInstanceID: string) =>
  change(data, {productFeedbackInstanceID});
export const updateCanPostFeedback = (data: LoadedData, canPostFeedback: CanPostFeedback) =>
  change(data, {canPostFeedback});
export const updateAllRecommendationsInstanceID = (data: LoadedData, allRecommendationsInstanceID: string) =>
  change(data, {allRecommendationsInstanceID});
export const updateAllRecommendationsState = (
  data: LoadedData,
  allRecommendationsState: RecommendationsAllState,
) => change(data, {allRecommendationsState});
export const updateBlockRecommendationsInstanceID = (
  data: LoadedData,
  blockRecommendationsInstanceID: string,
) => change(data, {blockRecommendationsInstanceID});
export const setRecBlockViewed = (data: LoadedData) => change(data, {recBlockViewed: true});
export const updateBNPLSchedulePaymentInstanceID = (
  data: LoadedData,
  bnplSchedulePaymentInstanceID: string,
) => change(data, {bnplSchedulePaymentInstanceID});
export const updateBNPLOfferAnalyticsParams = (data: LoadedData, bnplOfferAnalyticsParams: AddedAnalytics) =>
  change(data, {bnplOfferAnalyticsParams});
