import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomerData} from '@lmco/smodule-auth';
import {moduleId, STORED_KEY} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'));
// A running module follows the session by itself, so only the stored data is deleted here.
regCustomerData({keys: [STORED_KEY]});
