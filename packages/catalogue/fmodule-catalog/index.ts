export {
  getMainTaxonsList,
  getMainTaxonsList as getTaxonsForWaterfall,
  getTaxonStateByKey,
} from '@lmco/smodule-taxons';
export type {CategoryViewed} from './src/analytics';
export {
  categoryScreenEventsCreator,
  makeCategoryShowedAnalyticEffect,
  makeCategoryShowedAnalyticsEffect,
  makeCategoryViewedAnalyticEffect,
  trackCategoryViewed,
} from './src/analytics';
export {cartEffectMsgs} from './src/cart-effect';
export {
  CATALOG_SCREEN,
  catalog,
  definitionId,
  ECatalogScreens,
  TAXON_SCREEN,
} from './src/ids';
export {
  DISCOUNT_ONLY_FILTER,
  MIN_SEARCH_QUERY_LENGTH,
  ROOT_CATEGORY_ANALYTICS_KEY,
  ROOT_CATEGORY_KEY,
} from './src/search/constants';
export {checkIsRecsMsg} from './src/waterfall/messages';
