import {regModuleLoader} from '@lmco/core-runtime';
import {selectRestaurantModuleId} from './src/ids';

regModuleLoader(selectRestaurantModuleId, () => import('./src/module'));
