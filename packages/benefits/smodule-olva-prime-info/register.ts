import {regModuleLoader} from '@lmco/core-runtime';
import {olvaPrimeInfo} from './src/ids';

regModuleLoader(olvaPrimeInfo.moduleId, () => import('./src/module'));
