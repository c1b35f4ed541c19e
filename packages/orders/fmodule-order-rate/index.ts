export {
  makeSpawnCombinedOrderRate,
  publicOrderRateFlowApi,
  selectLikedShipmentNums,
  selectLikedShipmentNumsFromStateProvider,
  selectLikeLoadingShipmentNums,
  selectLikeLoadingShipmentNumsFromStateProvider,
  selectRatedShipmentNumsFromStateProvider,
  spawnCombinedOrderRate,
} from './src/combined/api';
export {
  ASSEMBLY_RATING_SCREEN,
  COMBINED_ORDER_RATE_SCREEN,
  COMMENT_RATING_SCREEN,
  combinedOrderRateInstId,
  definitionId,
  FINAL_RATING_SCREEN,
  LIKE_SCORE,
  OrderRateScreens,
  orderRate,
  SHIPPING_RATING_SCREEN,
} from './src/ids';
export {getOrderRateModule, spawnOrderRateModule} from './src/steps/api';
