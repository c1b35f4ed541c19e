import {regEffectLoader, regModuleDefinition} from '@lmco/core-runtime';
import {modalScreenOptions, registerScreens} from '@lmco/smodule-navigation';
import {SOFT_UPDATE_APP_MODAL, UPDATE_APP_SCREEN} from './src/api';
import {moduleDefinition} from './src/module';

// Not loaded lazily, because the startup checks whether the app may open at all.
regModuleDefinition(moduleDefinition);

const loadHandlers = () => import('./src/handlers');
regEffectLoader('smodule-app-update', loadHandlers);
regEffectLoader('effects-playstore-services', loadHandlers);

registerScreens('RootStack', [
  {
    name: UPDATE_APP_SCREEN,
    load: async () => (await import('./src/views/full-screen-hard-update')).FullScreenHardUpdate,
    options: {gestureEnabled: false},
    initialParams: {screenTestID: UPDATE_APP_SCREEN},
  },
  {
    name: SOFT_UPDATE_APP_MODAL,
    load: async () => {
      const {SoftUpdateModal, t} = await import('./src/views/soft-update-modal');
      return {default: SoftUpdateModal, title: t('bannerTitle')};
    },
    options: modalScreenOptions,
    initialParams: {screenTestID: UPDATE_APP_SCREEN},
  },
]);
