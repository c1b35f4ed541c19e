import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {getOlvaLoyaltyEntryParams} from './src/api';
import {OLVA_LOYALTY_ENTRY_POINT} from './src/entry';
import {hub, OLVA_LOYALTY_OLVA_ID_AUTH, OLVA_LOYALTY_REGISTRATION_MODAL} from './src/ids';

regModuleLoader(hub.moduleId, () => import('./src/hub/module'));

registerScreens('RootStack', {
  name: OLVA_LOYALTY_ENTRY_POINT,
  options: transparentScreenOptions,
  load: async () => {
    const {OlvaLoyaltyEntryPointScreen, t} = await import('./src/hub/view');
    return {default: OlvaLoyaltyEntryPointScreen, title: t('title')};
  },
});

registerScreens('RootStack', {
  name: OLVA_LOYALTY_REGISTRATION_MODAL,
  options: transparentScreenOptions,
  initialParams: {screenTestID: 'OlvaLoyaltyRegistrationModal'},
  load: async () => {
    const {OlvaLoyaltyRegistration, t} = await import('./src/form/view');
    return {default: OlvaLoyaltyRegistration, title: t('modalTitle')};
  },
});

registerScreens('RootStack', {
  name: OLVA_LOYALTY_OLVA_ID_AUTH,
  options: transparentScreenOptions,
  // In a browser, the bank's page replaces the app and then returns to this address, where the sheet
  // continues.
  address: {
    path: 'profile/bonuses',
    read: () => getOlvaLoyaltyEntryParams({source: 'profile'}),
  },
  load: async () => {
    const {OlvaLoyaltyOlvaIdAuth, t} = await import('./src/bank-id/view');
    return {default: OlvaLoyaltyOlvaIdAuth, title: t('olvaId')};
  },
});
