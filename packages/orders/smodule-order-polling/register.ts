import {regModuleLoader} from '@lmco/core-runtime';
import {regOrderPlaced} from '@lmco/smodule-current-order';
import {msgs, orderPolling} from './src/ids';

regModuleLoader(orderPolling.moduleId, () => import('./src/module'));

regOrderPlaced(({number}) => orderPolling.send(msgs.startPolling({orderNumber: number, isNew: true})));
