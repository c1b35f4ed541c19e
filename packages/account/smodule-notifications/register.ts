import {regModuleLoader} from '@lmco/core-runtime';
import {definitionId} from './src/ids';

regModuleLoader(definitionId, () => import('./src/module'));
