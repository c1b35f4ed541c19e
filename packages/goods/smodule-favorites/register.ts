import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomersOwn} from '@lmco/smodule-auth';
import {moduleId, STORED_KEY} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'));
// A running module hears of the session itself.
regCustomersOwn({keys: [STORED_KEY]});
