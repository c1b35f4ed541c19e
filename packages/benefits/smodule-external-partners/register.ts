import {regModuleLoader} from '@lmco/core-runtime';
import {externalPartners} from './src/ids';

regModuleLoader(externalPartners.moduleId, () => import('./src/module'));
