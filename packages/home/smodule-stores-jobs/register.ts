import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomerData} from '@lmco/smodule-auth';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {CACHE_KEY, JOBS_MODAL, moduleId, storesJobs} from './src/ids';
import {msgs} from './src/messages';

regModuleLoader(moduleId, () => import('./src/module'));
regCustomerData({keys: [CACHE_KEY], clear: () => storesJobs.send(msgs.customerLeft())});

registerScreens('RootStack', {
  name: JOBS_MODAL,
  options: transparentScreenOptions,
  load: async () => {
    const {JobsModal, t} = await import('./src/views/jobs-modal');
    return {default: JobsModal, title: t('jobsModal.title')};
  },
});
