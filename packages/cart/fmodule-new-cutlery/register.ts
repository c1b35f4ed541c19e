import {regModuleLoader} from '@lmco/core-runtime';
import {moduleDefinitionId} from './src/ids';

regModuleLoader(moduleDefinitionId, () => import('./src/module'));
