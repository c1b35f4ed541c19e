import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {shippingSwitcher, TRANSFER_ORDER_MODAL} from './src/ids';

regModuleLoader(shippingSwitcher.moduleId, () => import('./src/module'));

registerScreens('RootStack', {
  name: TRANSFER_ORDER_MODAL,
  options: transparentScreenOptions,
  load: async () => {
    const {TransferOrderModal, t} = await import('./src/views/transfer-order-modal');
    return {default: TransferOrderModal, title: t('question.title')};
  },
});
