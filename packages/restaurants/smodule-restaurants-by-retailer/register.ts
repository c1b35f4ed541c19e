import {regModuleLoader} from '@lmco/core-runtime';
import {restaurantsInstanceId} from './src/ids';

regModuleLoader(restaurantsInstanceId, () => import('./src/module'));
