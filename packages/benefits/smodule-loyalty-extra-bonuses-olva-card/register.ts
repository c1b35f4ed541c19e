import {regModuleLoader} from '@lmco/core-runtime';
import {extraBonuses} from './src/ids';

regModuleLoader(extraBonuses.moduleId, () => import('./src/module'));
