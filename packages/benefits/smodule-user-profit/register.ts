import {regModuleLoader} from '@lmco/core-runtime';
import {userProfit} from './src/ids';

regModuleLoader(userProfit.moduleId, () => import('./src/module'));
