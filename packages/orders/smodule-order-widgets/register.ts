import {regModuleDefinition, regModuleLoader} from '@lmco/core-runtime';
import {regOrderPlaced} from '@lmco/smodule-current-order';
import {publicOrderWidgetsApi} from './src/api';
import {orderWidgetsModuleId} from './src/ids';
import {heightNeeded, reservedHeightDefinition, savedOrdersHeight} from './src/reserved-height';

regModuleDefinition(reservedHeightDefinition);
regModuleLoader(orderWidgetsModuleId, () => import('./src/module'));

// The main screen may not be shown before the next app start. Even then it has to reserve space for the new
// order.
regOrderPlaced(() => [savedOrdersHeight.send(heightNeeded()), publicOrderWidgetsApi.fetchOrderWidgets()]);
