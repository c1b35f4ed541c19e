import {regModuleLoader} from '@lmco/core-runtime';
import {cartAdditionalOrders} from './src/ids';

regModuleLoader(cartAdditionalOrders.moduleId, () => import('./src/module'));
