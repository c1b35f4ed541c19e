import {regEffect, regModuleLoader} from '@lmco/core-runtime';
import {regCustomerData} from '@lmco/smodule-auth';
import {moduleId, PAGE_KEY, shelves} from './src/ids';
import {trackingMsgs} from './src/messages';

regModuleLoader(moduleId, () => import('./src/module'));
// Needed if the customer signs out while the module isn't running. A running one handles the sign-out itself,
// by loading other shelves.
regCustomerData({keys: [PAGE_KEY]});

// Views dispatch these messages to the shelves, and updates return them as effects.
for (const make of trackingMsgs) regEffect(make.type, effect => shelves.dispatch(effect as never));
