import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomerData} from '@lmco/smodule-auth';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {moduleId} from './src/ids';
import {
  b2bEdmOfferModuleId,
  B2B_OFFER_CONNECT_EDM_SCREEN_NAME as name,
  REJECTED_STATE_STORAGE_KEY,
} from './src/offer/ids';

regModuleLoader(moduleId, () => import('./src/module'));
regModuleLoader(b2bEdmOfferModuleId, () => import('./src/offer/module'));

regCustomerData({keys: [REJECTED_STATE_STORAGE_KEY]});

registerScreens('RootStack', {
  name,
  options: transparentScreenOptions,
  initialParams: {screenTestID: name},
  load: async () => {
    const {OfferEdmModal, t} = await import('./src/offer/views/offer-edm-modal');
    return {default: OfferEdmModal, title: t('title')};
  },
});
