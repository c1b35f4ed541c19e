import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomerData} from '@lmco/smodule-auth';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {
  CHOOSE_HOW_TO_TAKE_ORDER_MODAL,
  CONFIRMATION_IN_STORE_MODAL,
  CURRENT_CACHE_KEY,
  hereICome,
  moduleId,
  ON_PARKING_MODAL,
  WE_WILL_GIVE_ORDER_IN_STORE_MODAL,
} from './src/ids';
import {msgs} from './src/messages';

regModuleLoader(moduleId, () => import('./src/module'));
regCustomerData({keys: [CURRENT_CACHE_KEY], clear: () => hereICome.send(msgs.customerLeft())});

const load = () => import('./src/views/modals');

registerScreens('RootStack', [
  {
    name: CHOOSE_HOW_TO_TAKE_ORDER_MODAL,
    options: transparentScreenOptions,
    initialParams: {screenTestID: CHOOSE_HOW_TO_TAKE_ORDER_MODAL},
    load: async () => {
      const {ChooseHowToTakeOrderModal, t} = await load();
      return {default: ChooseHowToTakeOrderModal, title: t('howToTake.title')};
    },
  },
  {
    name: ON_PARKING_MODAL,
    options: transparentScreenOptions,
    initialParams: {screenTestID: ON_PARKING_MODAL},
    load: async () => {
      const {OnParkingModal, t} = await load();
      return {default: OnParkingModal, title: t('onParking.title')};
    },
  },
  {
    name: CONFIRMATION_IN_STORE_MODAL,
    options: transparentScreenOptions,
    initialParams: {screenTestID: WE_WILL_GIVE_ORDER_IN_STORE_MODAL},
    load: async () => {
      const {ConfirmationInStoreModal, t} = await load();
      return {default: ConfirmationInStoreModal, title: t('inStore.title')};
    },
  },
]);
