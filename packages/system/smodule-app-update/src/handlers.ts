import {regEffect} from '@lmco/core-runtime';
import {effects} from './effects';
import {createMarketLinksContainer} from './store/container';
import {areStoreServicesAvailable, storeServicesEffects} from './store/services';

regEffect(effects.openStore, () => createMarketLinksContainer().openMarketLink());

regEffect(storeServicesEffects.CHECK_SERVICE_AVAILABILITY_EFFECT, async ({data: {resultMsg}}, dispatch) =>
  dispatch({
    type: resultMsg,
    data: {isRemoteNotificationServiceAvailable: await areStoreServicesAvailable()},
  }),
);
