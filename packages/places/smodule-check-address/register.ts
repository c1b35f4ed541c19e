import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {CHECK_ADDRESS_MODAL, moduleId} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'));

registerScreens('RootStack', {
  name: CHECK_ADDRESS_MODAL,
  options: transparentScreenOptions,
  load: async () => {
    const {CheckAddressModal, t} = await import('./src/views/check-address-modal');
    return {default: CheckAddressModal, title: t('title')};
  },
});
