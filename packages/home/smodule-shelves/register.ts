import {regEffect, regModuleLoader} from '@lmco/core-runtime';
import {moduleId, shelves} from './src/ids';
import {trackingMsgs} from './src/messages';

regModuleLoader(moduleId, () => import('./src/module'));

// What views dispatch to the shelves, updates return as an effect.
for (const make of trackingMsgs) regEffect(make.type, effect => shelves.dispatch(effect as never));
