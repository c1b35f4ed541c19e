import {regEffectLoader, regModuleLoader} from '@lmco/core-runtime';

regModuleLoader('fmodule-error-content', () => import('./src/module'));
regEffectLoader('fmodule-error-content/effects', () => import('./src/handlers'));
