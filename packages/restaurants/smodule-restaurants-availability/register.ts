import {regModuleLoader} from '@lmco/core-runtime';
import {restaurantsAvailabilityModuleId} from './src/ids';

regModuleLoader(restaurantsAvailabilityModuleId, () => import('./src/module'));
