import {regEffectLoader, regModuleLoader} from '@lmco/core-runtime';
import {regCustomerData} from '@lmco/smodule-auth';
import {FeatureFlagServiceInstance, FeatureFlags} from '@lmco/smodule-feature-flags';
import {preloadScreens, registerScreens, regLinkPage} from '@lmco/smodule-navigation';
import {regOrderAction} from '@lmco/smodule-order-widgets';
import {regLinkLoader} from '@lmco/smodule-root';
import {publicOrderRateFlowApi} from './src/combined/api';
import {EFFECTS} from './src/effects';
import {
  ASSEMBLY_RATING_SCREEN,
  COMBINED_ORDER_RATE_SCREEN,
  COMMENT_RATING_SCREEN,
  combinedOrderRate,
  definitionId,
  FINAL_RATING_SCREEN,
  RATING_DRAFT_KEY,
  SHIPPING_RATING_SCREEN,
} from './src/ids';
import {likeOrder, openOrderRate} from './src/open';

regModuleLoader(combinedOrderRate.moduleId, () => import('./src/combined/module'));
regModuleLoader(definitionId, () => import('./src/steps/module'));
regCustomerData({keys: [RATING_DRAFT_KEY], clear: publicOrderRateFlowApi.clearCustomerData});
regLinkLoader(['feedback'], async () => (await import('./src/deeplink')).handleDeeplinks);
const ONE_PAGE_RATING_FLAGS = [
  FeatureFlags.RTE_ORDER_RATE,
  FeatureFlags.POSTORDERING_ORDER_EVALUATION_RETEST,
];
regLinkPage('feedback', ({pathFragments: [, orderNumber], query: {shipmentNumber}}) =>
  orderNumber &&
  shipmentNumber &&
  ONE_PAGE_RATING_FLAGS.some(FeatureFlagServiceInstance.getIsFeatureFlagEnabled)
    ? {name: COMBINED_ORDER_RATE_SCREEN, params: {orderNumber, shipmentNumber, isAwaited: true}}
    : undefined,
);
regOrderAction('rate', {
  open: openOrderRate,
  preload: () => preloadScreens([COMBINED_ORDER_RATE_SCREEN]),
});
regOrderAction('like', {open: likeOrder});
regEffectLoader(EFFECTS, () => import('./src/handlers'));

registerScreens('RootStack', [
  {
    name: ASSEMBLY_RATING_SCREEN,
    initialParams: {screenTestID: ASSEMBLY_RATING_SCREEN},
    load: async () => {
      const {AssemblyRatingScreen, t} = await import('./src/steps/views/rating-screens');
      return {default: AssemblyRatingScreen, title: t('rateOrder')};
    },
  },
  {
    name: SHIPPING_RATING_SCREEN,
    initialParams: {screenTestID: SHIPPING_RATING_SCREEN},
    load: async () => {
      const {ShippingRatingScreen, t} = await import('./src/steps/views/rating-screens');
      return {default: ShippingRatingScreen, title: t('rateOrder')};
    },
  },
  {
    name: COMMENT_RATING_SCREEN,
    initialParams: {screenTestID: COMMENT_RATING_SCREEN},
    load: async () => {
      const {ReviewCommentScreen, t} = await import('./src/steps/views/comment-screen');
      return {default: ReviewCommentScreen, title: t('rateOrder')};
    },
  },
  {
    name: FINAL_RATING_SCREEN,
    initialParams: {screenTestID: FINAL_RATING_SCREEN},
    load: async () => {
      const {TipsScreen, t} = await import('./src/steps/views/tips-screen');
      return {default: TipsScreen, title: t('thanks')};
    },
  },
  {
    name: COMBINED_ORDER_RATE_SCREEN,
    address: {
      path: 'feedback/:orderNumber',
      write: ({orderNumber, shipmentNumber}) => ({orderNumber, shipmentNumber}),
    },
    initialParams: {screenTestID: COMBINED_ORDER_RATE_SCREEN},
    load: async () => {
      const {CombinedOrderRateScreen, t} = await import('./src/combined/views/combined-screen');
      return {default: CombinedOrderRateScreen, title: t('rateOrder')};
    },
  },
]);
