import {regModuleLoader} from '@lmco/core-runtime';
import {saleBanner} from './src/ids';

regModuleLoader(saleBanner.moduleId, () => import('./src/module'));
