/*
 * Registers the module, its screen and the `tips` order action, and leaves the module and the view
 * behind dynamic imports.
 */
import {regModuleLoader} from '@lmco/core-runtime';
import {ORDER_TIPS_TRANSFER_STACK_NAME} from '@lmco/fmodule-order-tips-transfer';
import {preloadScreens, registerScreens} from '@lmco/smodule-navigation';
import {regOrderAction} from '@lmco/smodule-order-widgets';
import {definitionId, ORDER_TIPS_SCREEN_NAME} from './src/ids';
import {openTips} from './src/open-tips';

regModuleLoader(definitionId, () => import('./src/module'));

registerScreens('RootStack', {
  name: ORDER_TIPS_SCREEN_NAME,
  isRestoredAfterReload: true,
  load: async () => {
    const {OrderTipsScreen, t} = await import('./src/views/order-tips-screen');
    return {default: OrderTipsScreen, title: t('header')};
  },
});

regOrderAction('tips', {
  open: openTips,
  // Preloads the transfer stack and not the screen above, because `openTips` starts the transfer
  // module directly.
  preload: () => preloadScreens([ORDER_TIPS_TRANSFER_STACK_NAME]),
});
