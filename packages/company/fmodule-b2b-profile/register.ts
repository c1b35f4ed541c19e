import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {B2B_PROFILE_SCREENS, moduleId} from './src/ids';

const {DOCUMENTS_MODAL} = B2B_PROFILE_SCREENS;

regModuleLoader(moduleId, () => import('./src/module'));

registerScreens('RootStack', {
  name: DOCUMENTS_MODAL,
  options: transparentScreenOptions,
  initialParams: {screenTestID: DOCUMENTS_MODAL},
  load: async () => {
    const {B2bDocumentsModal, t} = await import('./src/views/documents-modal');
    return {default: B2bDocumentsModal, title: t('documents')};
  },
});
