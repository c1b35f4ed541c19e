import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {B2B_REQUISITES_SCREENS, moduleId} from './src/ids';

const {SELECT_REQUISITES, SELECT_REQUISITES_REQUIRED} = B2B_REQUISITES_SCREENS;

regModuleLoader(moduleId, () => import('./src/module'));

registerScreens('RootStack', {
  name: SELECT_REQUISITES,
  options: transparentScreenOptions,
  initialParams: {screenTestID: SELECT_REQUISITES},
  load: async () => {
    const {RequisitesModal, t} = await import('./src/views/requisites-modal');
    return {default: RequisitesModal, title: t('selectRequisites.title')};
  },
});
registerScreens('RootStack', {
  name: SELECT_REQUISITES_REQUIRED,
  options: transparentScreenOptions,
  initialParams: {screenTestID: SELECT_REQUISITES_REQUIRED},
  load: async () => {
    const {SwitchNeedDocumentsModal, t} = await import('./src/views/switch-need-documents-modal');
    return {default: SwitchNeedDocumentsModal, title: t('switchNeedDocuments.title')};
  },
});
