/*
 * Registers the module and the storage effects as lazy imports, and lists the stored searches' key
 * as customer data.
 */
import {regEffectLoader, regModuleLoader} from '@lmco/core-runtime';
import {regCustomerData} from '@lmco/smodule-auth';
import {definitionId} from './src/ids';
import {RECENT_SEARCHES_KEY} from './src/recent-searches';

regModuleLoader(definitionId, () => import('./src/module'));
regCustomerData({keys: [RECENT_SEARCHES_KEY]});
regEffectLoader('fmodule-search-suggestions/recent', () => import('./src/recent-searches-store'));
