import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, whiteScreenOptions} from '@lmco/smodule-navigation';
import {CREATE_B2B_REQUISITES_SCREEN_NAME, moduleId} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'));

registerScreens('RootStack', {
  name: CREATE_B2B_REQUISITES_SCREEN_NAME,
  isRestoredAfterReload: true,
  options: whiteScreenOptions,
  initialParams: {screenTestID: CREATE_B2B_REQUISITES_SCREEN_NAME},
  load: async () => {
    const {CreateB2bRequisitesScreen, t} = await import('./src/views/create-requisites-screen');
    return {default: CreateB2bRequisitesScreen, title: t('newRequisites')};
  },
});
