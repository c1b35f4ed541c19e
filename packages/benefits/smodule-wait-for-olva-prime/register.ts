import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {WaitForOlvaPrimeModal, waitForOlvaPrime} from './src/ids';

regModuleLoader(waitForOlvaPrime.moduleId, () => import('./src/module'));

registerScreens('RootStack', {
  name: WaitForOlvaPrimeModal,
  options: transparentScreenOptions,
  initialParams: {screenTestID: 'WaitForOlvaPrimeModal'},
  load: async () => {
    const {WaitingModalConnected, t} = await import('./src/views/waiting-modal');
    return {default: WaitingModalConnected, title: t('waitingModal.title')};
  },
});
