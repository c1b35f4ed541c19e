import {regModuleLoader} from '@lmco/core-runtime';
import {retailerLoyalties} from './src/ids';

regModuleLoader(retailerLoyalties.moduleId, () => import('./src/module'));
