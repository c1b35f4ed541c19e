import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {JOBS_MODAL, moduleId} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'));

registerScreens('RootStack', {
  name: JOBS_MODAL,
  options: transparentScreenOptions,
  load: async () => {
    const {JobsModal, t} = await import('./src/views/jobs-modal');
    return {default: JobsModal, title: t('jobsModal.title')};
  },
});
