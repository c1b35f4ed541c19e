import {regModuleLoader} from '@lmco/core-runtime';
import {extendedCart} from './src/ids';

regModuleLoader(extendedCart.moduleId, () => import('./src/module'));
