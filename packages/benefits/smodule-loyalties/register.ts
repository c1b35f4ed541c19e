import {regModuleLoader} from '@lmco/core-runtime';
import {loyalties} from './src/ids';

regModuleLoader(loyalties.moduleId, () => import('./src/module'));
