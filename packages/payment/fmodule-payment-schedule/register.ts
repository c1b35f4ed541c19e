import {regModuleLoader} from '@lmco/core-runtime';
import {paymentSchedule} from './src/ids';

regModuleLoader(paymentSchedule.moduleId, () => import('./src/module'));
