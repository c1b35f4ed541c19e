import {regModuleLoader} from '@lmco/core-runtime';
import {cashbackLadder} from './src/ids';

regModuleLoader(cashbackLadder.moduleId, () => import('./src/module'));
