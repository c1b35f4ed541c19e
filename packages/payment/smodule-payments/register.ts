import {regModuleLoader} from '@lmco/core-runtime';
import {payments} from './src/ids';

regModuleLoader(payments.moduleId, () => import('./src/module'), {preload: true});
