import {regModuleLoader} from '@lmco/core-runtime';
import {modalScreenOptions, registerScreens} from '@lmco/smodule-navigation';
import {EPickupStoresScreensZERP2, pickupStores} from './src/ids';

regModuleLoader(pickupStores.moduleId, () => import('./src/module'));

registerScreens('RootStack', {
  name: EPickupStoresScreensZERP2.PICKUP_STORES_MODAL,
  options: modalScreenOptions,
  load: async () => {
    const {ModalPickUpStoreSelect, t} = await import('./src/views/pickup-stores-modal');
    return {default: ModalPickUpStoreSelect, title: t('title')};
  },
});
