/*
 * Registers a loader that imports the widgets module on demand, and fetches the widgets when an
 * order is placed.
 */
import {regModuleLoader} from '@lmco/core-runtime';
import {regOrderPlaced} from '@lmco/smodule-current-order';
import {publicOrderWidgetsApi} from './src/api';
import {orderWidgetsModuleId} from './src/ids';

regModuleLoader(orderWidgetsModuleId, () => import('./src/module'));

regOrderPlaced(() => publicOrderWidgetsApi.fetchOrderWidgets());
