import {regModuleLoader} from '@lmco/core-runtime';
import {moduleIds} from './src/ids';

regModuleLoader(moduleIds.moduleId, () => import('./src/module'));
