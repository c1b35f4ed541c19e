import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {moduleId, PICKUP_USER_CHECKER} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'));

registerScreens('RootStack', {
  name: PICKUP_USER_CHECKER,
  options: transparentScreenOptions,
  load: async () => {
    const {PickupUserChecker, t} = await import('./src/views/pickup-user-checker');
    return {default: PickupUserChecker, title: t('confirmationModal.title')};
  },
});
