import {regModuleDefinition, regModuleLoader} from '@lmco/core-runtime';
import {regOrderPlaced} from '@lmco/smodule-current-order';
import {publicOrderWidgetsApi} from './src/api';
import {orderWidgetsModuleId} from './src/ids';
import {ordersRoom, roomDefinition, roomNeeded} from './src/room';

regModuleDefinition(roomDefinition);
regModuleLoader(orderWidgetsModuleId, () => import('./src/module'));

// The main page may not be seen before the next start, and has room for the order all the same.
regOrderPlaced(() => [ordersRoom.send(roomNeeded()), publicOrderWidgetsApi.fetchOrderWidgets()]);
