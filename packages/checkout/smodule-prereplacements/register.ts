import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomersOwn} from '@lmco/smodule-auth';
import {PREREPLACEMENTS_MODAL_VIEWED_IDS_KEY} from './src/constants';
import {moduleId} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'), {preload: true});
regCustomersOwn({keys: [PREREPLACEMENTS_MODAL_VIEWED_IDS_KEY]});
