import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, sheetScreenOptions} from '@lmco/smodule-navigation';
import {moduleDefinitionId, ORDER_RECEIPTS_MODAL, ORDER_SCREEN} from './src/ids';

regModuleLoader(moduleDefinitionId, () => import('./src/module'));

registerScreens('RootStack', [
  {
    name: ORDER_SCREEN,
    load: async () => {
      const {OrderScreen, t} = await import('./src/views/order-screen');
      return {default: OrderScreen, title: t('title')};
    },
  },
  {
    name: ORDER_RECEIPTS_MODAL,
    // The sheet moves by itself, and closes by itself.
    options: {...sheetScreenOptions, gestureEnabled: false},
    load: async () => {
      const {ReceiptModal, t} = await import('./src/views/receipt-modal');
      return {default: ReceiptModal, title: t('receipts')};
    },
  },
]);
