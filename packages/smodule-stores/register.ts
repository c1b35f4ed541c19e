import {regModuleLoader} from '@lmco/core-runtime';
import {keepTrying} from '@lmco/core-utils';
import {moduleId} from './src/ids';

regModuleLoader(moduleId, () => keepTrying(() => import('./src/module')));
