import {registerScreens} from '@lmco/smodule-navigation';
import {ORDER_ASSEMBLY_SCREEN} from './src/ids';

registerScreens('RootStack', {
  name: ORDER_ASSEMBLY_SCREEN,
  isRestoredAfterReload: true,
  load: async () => {
    const {OrderAssemblyScreen, t} = await import('./src/views/order-assembly-screen');
    return {default: OrderAssemblyScreen, title: t('title')};
  },
});
