import {regModuleLoader} from '@lmco/core-runtime';
import {regOrderPlaced} from '@lmco/smodule-current-order';
import {modalScreenOptions, registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {publicUserDebtApi} from './src/api';
import {DEBT_CONFIRMATION_SCREEN, DEBT_INFO_CHECKOUT_MODAL, DEBT_INFO_MODAL, moduleId} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'));

// The debt was paid together with the order.
regOrderPlaced(() => publicUserDebtApi.refresh());

registerScreens('RootStack', [
  {
    name: DEBT_INFO_MODAL,
    options: transparentScreenOptions,
    initialParams: {screenTestID: DEBT_INFO_MODAL},
    load: async () => {
      const {DebtInfoModal, t} = await import('./src/views/debt-info-modal');
      return {default: DebtInfoModal, title: t('title')};
    },
  },
  {
    name: DEBT_INFO_CHECKOUT_MODAL,
    options: transparentScreenOptions,
    initialParams: {screenTestID: DEBT_INFO_CHECKOUT_MODAL},
    load: async () => {
      const {DebtInfoCheckoutModal, t} = await import('./src/views/debt-info-checkout-modal');
      return {default: DebtInfoCheckoutModal, title: t('checkout.title')};
    },
  },
  {
    name: DEBT_CONFIRMATION_SCREEN,
    options: modalScreenOptions,
    load: async () => {
      const {DebtConfirmationScreen, t} = await import('./src/views/debt-confirmation-screen');
      return {default: DebtConfirmationScreen, title: t('confirmation')};
    },
  },
]);
