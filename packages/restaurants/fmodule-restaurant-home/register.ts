import {loadModule, regEffectLoader, regModuleLoader} from '@lmco/core-runtime';
import {moduleIds as deliveryTerms} from '@lmco/smodule-delivery-terms';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import type {RestaurantFlags} from './src/ids';
import {
  moduleDefinitionId,
  RESTAURANT_HOME_SCREEN,
  RESTAURANT_HOME_SECOND_LEVEL_SCREEN,
  RESTAURANT_LEGAL_INFO_MODAL,
  RESTAURANT_PROMO_BANNER_INFO_MODAL,
  RESTAURANT_SELECT_CATEGORY_MODAL,
} from './src/ids';

regModuleLoader(moduleDefinitionId, () => import('./src/menu/module'), {preload: true});
regEffectLoader('fmodule-restaurant-home/effects', () => import('./src/menu/handlers'), {preload: true});

registerScreens('RootStack', [
  {
    name: RESTAURANT_PROMO_BANNER_INFO_MODAL,
    options: transparentScreenOptions,
    load: async () => (await import('./src/views/modals/promo-banner-modal')).RestaurantPromoBannerInfoModal,
  },
  {
    name: RESTAURANT_SELECT_CATEGORY_MODAL,
    options: transparentScreenOptions,
    load: async () => {
      const {RestaurantCategorySelectModal, t} = await import('./src/views/modals/category-select-modal');
      return {default: RestaurantCategorySelectModal, title: t('category')};
    },
  },
  {
    name: RESTAURANT_LEGAL_INFO_MODAL,
    options: transparentScreenOptions,
    load: async () => (await import('./src/views/modals/legal-info-modal')).RestaurantLegalInfoModal,
  },
]);

/** Shows the instance of a screen that is already running, so it has no address. */
const secondLevelScreen = {
  name: RESTAURANT_HOME_SECOND_LEVEL_SCREEN,
  load: async () => (await import('./src/views/second-level-screen')).SecondLevelProductCatalogueScreen,
} as const;

registerScreens('HomeStack', [
  {
    name: RESTAURANT_HOME_SCREEN,
    preload: true,
    address: {
      path: 'restaurants/:storeId',
      read: ({storeId}) => (storeId && /^\d+$/.test(storeId) ? {storeId} : undefined),
      write: ({restaurant, storeId, shownStoreId}: RestaurantFlags) => {
        const id = shownStoreId ?? restaurant?.id ?? storeId;
        return id === undefined ? undefined : {storeId: id};
      },
    },
    load: async () => {
      const [{RestaurantScreenWrapper, RestaurantPreview}] = await Promise.all([
        import('./src/views/restaurant-screen'),
        loadModule(deliveryTerms.moduleId),
      ]);
      return {default: RestaurantScreenWrapper, known: RestaurantPreview};
    },
  },
  secondLevelScreen,
]);
registerScreens('CatalogStack', secondLevelScreen);
