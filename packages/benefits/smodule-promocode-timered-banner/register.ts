import {regModuleLoader} from '@lmco/core-runtime';
import {moduleId} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'));
