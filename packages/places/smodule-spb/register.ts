import {regModuleLoader} from '@lmco/core-runtime';
import {moduleId} from './src/api';

regModuleLoader(moduleId, () => import('./src/module'));
