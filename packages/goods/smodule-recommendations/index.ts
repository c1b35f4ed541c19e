export {
  ERecommendationSource,
  getProductRenderedAnalyticsData,
  getRecsSource,
  ProductRecommendationActionSource,
  productActionSourceMap,
  productAnalyticsSourceMap,
  recommendationEventsCreator,
} from './src/analytics';
export {getProductPrice, getProductSubtitle} from './src/card-prices';
export type {RecsLineItemInfo, RecsLineItemsInfo} from './src/line-items';
export {getRecsLineItem, getRecsLineItemsInfo} from './src/line-items';
export {MAX_RECOMMENDATION_IN_BLOCK, MAX_RECOMMENDATION_PER_PAGE, RecommendationsPlace} from './src/places';
export type {
  OfferedProductDTO,
  ProductAdsMeta,
  RecommendationInfo,
  RecommendedProduct,
} from './src/products';
export {
  addStoreIds,
  convertAdsMeta,
  convertToProductDTO,
  convertToRecommendedProduct,
  createRecommendation,
  needsOptionSelection,
} from './src/products';
export type {RecommendationRequest, RecommendationsRequest} from './src/request';
export {getCustomerAndAddress, makeRecommendationRequest} from './src/request';
export type {
  RecommendationBlocksAnswer,
  RecommendationsAllAnswer,
  RecsBlockDTO,
  RecsBlockId,
  RecsExt,
  RecsProductDTO,
} from './src/server';
export {
  AdsMetaSchema,
  EntitiesResultDTOSchema,
  RecommendationBlocksHttpSchema,
  RecommendationsAllHttpSchema,
  RecsProductDTOSchema,
} from './src/server';
