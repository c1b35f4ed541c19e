import {regModuleLoader} from '@lmco/core-runtime';

regModuleLoader('smodule-form', () => import('./src/module'), {preload: true});
