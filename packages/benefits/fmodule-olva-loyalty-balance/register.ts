import {regModuleLoader} from '@lmco/core-runtime';
import {
  modalScreenOptions,
  registerScreens,
  transparentScreenOptions,
  whiteScreenOptions,
} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import {BALANCE_LINK, balanceModal, OLVA_LOYALTY_BALANCE_MODAL} from './src/ids';
import {OLVA_LOYALTY_OPERATIONS} from './src/operations/ids';

regModuleLoader(balanceModal.moduleId, () => import('./src/module'));
regLinkLoader([BALANCE_LINK], async () => (await import('./src/deeplink')).deeplinkHandler);

registerScreens('RootStack', {
  name: OLVA_LOYALTY_BALANCE_MODAL,
  address: {path: BALANCE_LINK},
  options: transparentScreenOptions,
  initialParams: {screenTestID: 'OlvaLoyaltyBalanceModal'},
  load: async () => {
    const {BalanceModal, t} = await import('./src/views/balance-modal');
    return {default: BalanceModal, title: t('title')};
  },
});

registerScreens('RootStack', {
  name: OLVA_LOYALTY_OPERATIONS,
  isRestoredAfterReload: true,
  options: {...modalScreenOptions, ...whiteScreenOptions},
  load: async () => {
    const {OperationsScreen, t} = await import('./src/operations/views/operations-screen');
    return {default: OperationsScreen, title: t('screenTitle')};
  },
});
