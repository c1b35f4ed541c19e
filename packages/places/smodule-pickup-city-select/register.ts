import {regModuleLoader} from '@lmco/core-runtime';
import {modalScreenOptions, registerScreens, whiteScreenOptions} from '@lmco/smodule-navigation';
import {moduleId, PICKUP_CITY_SELECT_MODAL} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'));

registerScreens('RootStack', {
  name: PICKUP_CITY_SELECT_MODAL,
  options: {...modalScreenOptions, ...whiteScreenOptions},
  initialParams: {screenTestID: PICKUP_CITY_SELECT_MODAL},
  load: async () => {
    const {PickupCitySelectModalConnected, t} = await import('./src/views/city-select-modal');
    return {default: PickupCitySelectModalConnected, title: t('header')};
  },
});
