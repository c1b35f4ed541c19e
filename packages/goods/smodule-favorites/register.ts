import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomersOwn} from '@lmco/smodule-auth';
import {moduleId, STORED_KEY} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'));
// A running module follows the session by itself, so only the stored data is deleted here.
regCustomersOwn({keys: [STORED_KEY]});
