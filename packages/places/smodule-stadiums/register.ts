import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, sheetScreenOptions} from '@lmco/smodule-navigation';
import {
  RESTAURANTS_STADIUM_KNOW_MODAL,
  RESTAURANTS_STADIUM_UNAVAILABLE_MODAL,
  RESTAURANTS_YOU_IN_THE_STADIUM_MODAL,
  stadiumsModuleId,
} from './src/ids';

regModuleLoader(stadiumsModuleId, () => import('./src/module'));

const loadModals = () => import('./src/views/modals');

registerScreens('RootStack', [
  {
    name: RESTAURANTS_STADIUM_KNOW_MODAL,
    options: sheetScreenOptions,
    load: async () => {
      const {FoodAtTheStadiumKnowModal, t} = await loadModals();
      return {default: FoodAtTheStadiumKnowModal, title: t('knowModal.title')};
    },
  },
  {
    name: RESTAURANTS_YOU_IN_THE_STADIUM_MODAL,
    options: sheetScreenOptions,
    load: async () => {
      const {YouInTheStadiumModal, t} = await loadModals();
      return {default: YouInTheStadiumModal, title: t('youInStadiumModal.title')};
    },
  },
  {
    name: RESTAURANTS_STADIUM_UNAVAILABLE_MODAL,
    options: sheetScreenOptions,
    load: async () => {
      const {FoodAtTheStadiumUnavailableModal, t} = await loadModals();
      return {default: FoodAtTheStadiumUnavailableModal, title: t('unavailableModal.title')};
    },
  },
]);
