import {regEffect, regModuleLoader} from '@lmco/core-runtime';
import {regCustomersOwn} from '@lmco/smodule-auth';
import {moduleId, PAGE_KEY, shelves} from './src/ids';
import {trackingMsgs} from './src/messages';

regModuleLoader(moduleId, () => import('./src/module'));
// A running module hears of the session itself, and loads other shelves.
regCustomersOwn({keys: [PAGE_KEY]});

// What views dispatch to the shelves, updates return as an effect.
for (const make of trackingMsgs) regEffect(make.type, effect => shelves.dispatch(effect as never));
