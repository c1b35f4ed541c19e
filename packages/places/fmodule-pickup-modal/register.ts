import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {EModalAlcoPickUpScreensZERP2, MODAL_ALCO_PICKUP_STORE_SELECT, pickupAlert} from './src/ids';

regModuleLoader(pickupAlert.moduleId, () => import('./src/module'));

const load = async () => {
  const {ModalAlertPickUpStore, t} = await import('./src/views/pickup-alert');
  return {default: ModalAlertPickUpStore, title: t('title')};
};

registerScreens('RootStack', [
  {name: MODAL_ALCO_PICKUP_STORE_SELECT, options: transparentScreenOptions, load},
  {
    name: EModalAlcoPickUpScreensZERP2.MODAL_ALCO_PICKUP_STORE_SELECT,
    options: transparentScreenOptions,
    load,
  },
]);
