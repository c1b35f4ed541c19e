import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomerData} from '@lmco/smodule-auth';
import {moduleId, spb} from './src/api';
import {msgs} from './src/messages';
import {CACHE_KEY} from './src/state';

regModuleLoader(moduleId, () => import('./src/module'));
// The cache contains the locations of the customer's homes.
regCustomerData({keys: [CACHE_KEY], clear: () => spb.send(msgs.customerSignedOut())});
