import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {MODAL_ADULT_CHECK_ZERP_2, moduleId} from './src/ids';

// The dialog is loaded together with its module, because it must be available without a connection.
const load = () => import('./src/late');

regModuleLoader(moduleId, load);

registerScreens('RootStack', {
  name: MODAL_ADULT_CHECK_ZERP_2,
  options: transparentScreenOptions,
  initialParams: {screenTestID: MODAL_ADULT_CHECK_ZERP_2},
  load: async () => {
    const {AdultModal, t} = await load();
    return {default: AdultModal, title: t('modal.title')};
  },
});
