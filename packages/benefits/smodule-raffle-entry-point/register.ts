import {regModuleLoader} from '@lmco/core-runtime';
import {raffle} from './src/ids';

regModuleLoader(raffle.moduleId, () => import('./src/module'));
