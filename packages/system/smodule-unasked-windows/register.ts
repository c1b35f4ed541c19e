import {regModuleLoader} from '@lmco/core-runtime';
import {unaskedWindows} from './src/ids';

regModuleLoader(unaskedWindows.moduleId, () => import('./src/module'));
