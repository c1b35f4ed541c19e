import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomersOwn} from '@lmco/smodule-auth';
import {moduleId, spb} from './src/api';
import {msgs} from './src/messages';
import {CACHE_KEY} from './src/state';

regModuleLoader(moduleId, () => import('./src/module'));
// The cache contains the locations of the customer's homes.
regCustomersOwn({keys: [CACHE_KEY], forget: () => spb.send(msgs.customerLeft())});
