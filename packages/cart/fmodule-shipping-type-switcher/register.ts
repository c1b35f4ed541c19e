import {regModuleLoader} from '@lmco/core-runtime';
import {shippingSwitcher} from './src/ids';

regModuleLoader(shippingSwitcher.moduleId, () => import('./src/module'));
