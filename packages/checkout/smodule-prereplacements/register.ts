import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomerData} from '@lmco/smodule-auth';
import {PREREPLACEMENTS_MODAL_VIEWED_IDS_KEY} from './src/constants';
import {moduleId} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'), {preload: true});
regCustomerData({keys: [PREREPLACEMENTS_MODAL_VIEWED_IDS_KEY]});
