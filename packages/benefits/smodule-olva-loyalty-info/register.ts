import {regModuleLoader} from '@lmco/core-runtime';
import {olvaLoyaltyInfo} from './src/ids';

regModuleLoader(olvaLoyaltyInfo.moduleId, () => import('./src/module'));
