import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomersOwn} from '@lmco/smodule-auth';
import {moduleId, spb} from './src/api';
import {msgs} from './src/messages';
import {CACHE_KEY} from './src/state';

regModuleLoader(moduleId, () => import('./src/module'));
// It names the places of all their homes.
regCustomersOwn({keys: [CACHE_KEY], forget: () => spb.send(msgs.customerLeft())});
