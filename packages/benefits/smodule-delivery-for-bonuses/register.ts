import {regModuleLoader} from '@lmco/core-runtime';
import {deliveryForBonuses} from './src/ids';

regModuleLoader(deliveryForBonuses.moduleId, () => import('./src/module'), {preload: true});
