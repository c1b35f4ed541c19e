import {regModuleDefinition, regModuleLoader} from '@lmco/core-runtime';
import {regOrderPlaced} from '@lmco/smodule-current-order';
import {publicOrderWidgetsApi} from './src/api';
import {orderWidgetsModuleId} from './src/ids';
import {roomDefinition} from './src/room';

regModuleDefinition(roomDefinition);
regModuleLoader(orderWidgetsModuleId, () => import('./src/module'));

regOrderPlaced(() => publicOrderWidgetsApi.fetchOrderWidgets());
