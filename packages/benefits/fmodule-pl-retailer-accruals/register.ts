import {regModuleLoader} from '@lmco/core-runtime';
import {retailerAccruals} from './src/ids';

regModuleLoader(retailerAccruals.moduleId, () => import('./src/module'));
