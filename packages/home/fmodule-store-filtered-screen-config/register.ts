import {regModuleLoader} from '@lmco/core-runtime';
import {makeListAddress} from '@lmco/fmodule-store-filtered-screen';
import {registerScreens} from '@lmco/smodule-navigation';
import {
  STORE_FILTERED_SCREEN_CONFIG,
  sfsJobCarouselModuleDefinitionId,
  sfsQuickFiltersModuleDefinitionId,
  sfsRetailerListModuleDefinitionId,
  sfsShippingMethodSwitcherModuleDefinitionId,
} from './src/ids';

regModuleLoader(
  sfsShippingMethodSwitcherModuleDefinitionId,
  () => import('./src/sections/shipping-method-switch/module'),
);
regModuleLoader(sfsQuickFiltersModuleDefinitionId, () => import('./src/sections/quick-filters/module'));
regModuleLoader(sfsJobCarouselModuleDefinitionId, () => import('./src/sections/job-carousel/module'));
regModuleLoader(sfsRetailerListModuleDefinitionId, () => import('./src/sections/retailer-list/module'));

const list = {
  name: STORE_FILTERED_SCREEN_CONFIG,
  address: makeListAddress('store-list'),
  load: async () => {
    // The first configuration always needs the list of stores, so its code loads together with the screen.
    const [{StoreFilteredScreenConfigConnected, t}] = await Promise.all([
      import('./src/screen/view'),
      import('./src/sections/retailer-list/module'),
    ]);
    return {default: StoreFilteredScreenConfigConnected, title: t('title')};
  },
} as const;
// In `RootStack` it is opened from the main screen, where there are no tabs.
registerScreens('RootStack', list);
registerScreens('HomeStack', list);
