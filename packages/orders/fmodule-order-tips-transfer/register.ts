import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens} from '@lmco/smodule-navigation';
import {ORDER_TIPS_TRANSFER_STACK_NAME, orderTipsTransferDefinitionId} from './src/ids';

regModuleLoader(orderTipsTransferDefinitionId, () => import('./src/module'));

registerScreens('RootStack', {
  name: ORDER_TIPS_TRANSFER_STACK_NAME,
  isRestoredAfterReload: true,
  load: async () => {
    const {OrderTipsTransferStack, t} = await import('./src/views/order-tips-transfer-stack');
    return {default: OrderTipsTransferStack, title: t('tips')};
  },
});
