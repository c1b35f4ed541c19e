export {
  makeSpawnRetailerLoyaltiesModule,
  publicRetailerLoyaltiesApi,
  retailerLoyaltiesInstId,
} from './src/api';
export type {CardResult} from './src/ids';
export {
  getFilteredRetailerCards,
  isCardOfferedInOtherPlace,
  selectIsRetailerLoyaltiesLoading,
  selectLoyaltyStateByRetailerSlugFromEnv,
  selectLoyaltyStateBySlugFromEnv,
  selectRetailerLoyaltyStateFromEnv,
} from './src/selectors';
export type {RetailerLoyalty} from './src/server';
export {VKUS_VILL_SLUG} from './src/state';
