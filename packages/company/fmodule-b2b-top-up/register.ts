import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions, whiteScreenOptions} from '@lmco/smodule-navigation';
import {B2B_TOP_UP_BALANCE_SCREENS, moduleId} from './src/ids';

const {TOP_UP, SEND_INVOICE, REQUISITES} = B2B_TOP_UP_BALANCE_SCREENS;

regModuleLoader(moduleId, () => import('./src/module'));

registerScreens('RootStack', {
  name: TOP_UP,
  isRestoredAfterReload: true,
  options: whiteScreenOptions,
  initialParams: {screenTestID: TOP_UP},
  load: async () => {
    const {BalanceTopUpScreen, t} = await import('./src/views/balance-top-up-screen');
    return {default: BalanceTopUpScreen, title: t('balanceTopUp.title')};
  },
});
registerScreens('RootStack', {
  name: REQUISITES,
  options: {...whiteScreenOptions, animation: 'slide_from_right'},
  initialParams: {screenTestID: REQUISITES},
  load: async () => {
    const {LxRequisitesScreen, t} = await import('./src/views/lx-requisites-screen');
    return {default: LxRequisitesScreen, title: t('requisites.title')};
  },
});
registerScreens('RootStack', {
  name: SEND_INVOICE,
  options: transparentScreenOptions,
  initialParams: {screenTestID: SEND_INVOICE},
  load: async () => {
    const {SendInvoiceScreen, t} = await import('./src/views/send-invoice-screen');
    return {default: SendInvoiceScreen, title: t('balanceTopUp.title')};
  },
});
