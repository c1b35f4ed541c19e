import {regEffect, regModuleDefinition} from '@lmco/core-runtime';
import {modalScreenOptions, registerScreens} from '@lmco/smodule-navigation';
import {SOFT_UPDATE_APP_MODAL, UPDATE_APP_SCREEN} from './src/api';
import {effects} from './src/effects';
import {moduleDefinition} from './src/module';
import {createMarketLinksContainer} from './src/store/container';
import {areStoreServicesAvailable, storeServicesEffects} from './src/store/services';
import {t} from './src/texts';

regModuleDefinition(moduleDefinition);

regEffect(effects.openStore, () => createMarketLinksContainer().openMarketLink());

regEffect(storeServicesEffects.CHECK_SERVICE_AVAILABILITY_EFFECT, async ({data: {resultMsg}}, dispatch) =>
  dispatch({
    type: resultMsg,
    data: {isRemoteNotificationServiceAvailable: await areStoreServicesAvailable()},
  }),
);

registerScreens('RootStack', [
  {
    name: UPDATE_APP_SCREEN,
    load: async () => (await import('./src/views/full-screen-hard-update')).FullScreenHardUpdate,
    options: {gestureEnabled: false},
    initialParams: {screenTestID: UPDATE_APP_SCREEN},
    address: false,
  },
  {
    name: SOFT_UPDATE_APP_MODAL,
    load: async () => (await import('./src/views/soft-update-modal')).SoftUpdateModal,
    options: {...modalScreenOptions, title: t('bannerTitle')},
    initialParams: {screenTestID: UPDATE_APP_SCREEN},
    address: false,
  },
]);
