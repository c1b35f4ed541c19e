import {regModuleLoader} from '@lmco/core-runtime';
import {productsFeedback} from './src/ids';

regModuleLoader(productsFeedback.moduleId, () => import('./src/module'));
