import {regModuleLoader} from '@lmco/core-runtime';
import {definitionID} from './src/ids';

regModuleLoader(definitionID, () => import('./src/module'));
