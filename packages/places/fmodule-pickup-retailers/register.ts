import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens} from '@lmco/smodule-navigation';
import {definitionId, PICKUP_FILTERED_STORES, PICKUP_STORE_SCREEN} from './src/ids';

regModuleLoader(definitionId, () => import('./src/module'));

const load = () => import('./src/views/pickup-store-screen');

registerScreens('RootStack', [
  {
    name: PICKUP_STORE_SCREEN,
    // The parameters only say where the customer came from, so they aren't part of the URL.
    address: {path: 'pickup', read: () => ({})},
    initialParams: {screenTestID: PICKUP_STORE_SCREEN, flags: {withNearestStore: false, withLabels: true}},
    load: async () => {
      const {PickupStoreScreenConnected, t} = await load();
      return {default: PickupStoreScreenConnected, title: t('pickUpFilter')};
    },
  },
  {
    name: PICKUP_FILTERED_STORES,
    isRestoredAfterReload: true,
    initialParams: {screenTestID: PICKUP_FILTERED_STORES},
    load: async () => {
      const {PickupFilteredStoresScreenConnected, t} = await load();
      return {default: PickupFilteredStoresScreenConnected, title: t('pickUpFilter')};
    },
  },
]);
