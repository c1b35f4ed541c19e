/*
 * Registers a loader that imports the polling module on demand, and follows each placed order by
 * its number.
 */
import {regModuleLoader} from '@lmco/core-runtime';
import {regOrderPlaced} from '@lmco/smodule-current-order';
import {followPlacedOrder} from './src/api';
import {orderPolling} from './src/ids';

regModuleLoader(orderPolling.moduleId, () => import('./src/module'));

regOrderPlaced(({number}) => followPlacedOrder(number));
