import {regEffectLoader, regModuleLoader} from '@lmco/core-runtime';
import {productOperations} from './src/ids';

regModuleLoader(productOperations.moduleId, () => import('./src/module'));
regEffectLoader('smodule-product-operations', () => import('./src/handlers'), {preload: true});
