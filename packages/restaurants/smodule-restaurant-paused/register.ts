import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {MODAL_RESTAURANT_PAUSED, moduleId, RESTAURANT_PAUSED_MODAL} from './src/ids';

// The dialog loads together with the module that opens it, because it must also work without a network.
const load = () => import('./src/late');

regModuleLoader(moduleId, load);

registerScreens('RootStack', [
  {
    name: RESTAURANT_PAUSED_MODAL,
    options: transparentScreenOptions,
    load: async () => {
      const {RestaurantPausedModal, t} = await load();
      return {default: RestaurantPausedModal, title: t('title')};
    },
  },
  {
    name: MODAL_RESTAURANT_PAUSED,
    options: transparentScreenOptions,
    load: async () => {
      const {RestaurantPausedModalDeprecated, t} = await load();
      return {default: RestaurantPausedModalDeprecated, title: t('title')};
    },
  },
]);
