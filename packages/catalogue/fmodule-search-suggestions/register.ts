import {regEffectLoader, regModuleLoader} from '@lmco/core-runtime';
import {definitionId} from './src/ids';

regModuleLoader(definitionId, () => import('./src/module'));
regEffectLoader('fmodule-search-suggestions/recent', () => import('./src/recent-searches-store'));
