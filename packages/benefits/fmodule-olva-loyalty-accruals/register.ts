import {regModuleLoader} from '@lmco/core-runtime';
import {loyaltyAccruals} from './src/ids';

regModuleLoader(loyaltyAccruals.moduleId, () => import('./src/module'));
