import {regModuleLoader} from '@lmco/core-runtime';
import {modalScreenOptions, registerScreens, whiteScreenOptions} from '@lmco/smodule-navigation';
import {OLVA_PRIME_MODAL} from './src/ids';
import {olvaPrimeModal} from './src/messages';

regModuleLoader(olvaPrimeModal.moduleId, () => import('./src/module'));

registerScreens('RootStack', {
  name: OLVA_PRIME_MODAL,
  isRestoredAfterReload: true,
  options: {...modalScreenOptions, ...whiteScreenOptions},
  initialParams: {screenTestID: 'OlvaPrimeModal'},
  load: async () => {
    const {OlvaPrimeModal, t} = await import('./src/views/olva-prime-modal');
    return {default: OlvaPrimeModal, title: t('title')};
  },
});
