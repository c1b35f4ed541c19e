import {none, regModuleLoader} from '@lmco/core-runtime';
import {regOrderPlaced} from '@lmco/smodule-current-order';
import {publicBalanceApi} from './src/api';
import {moduleId} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'));

// An order by invoice is paid from it.
regOrderPlaced(({company}) => (company?.id ? publicBalanceApi.update() : none()));
