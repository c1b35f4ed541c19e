import {none, regModuleLoader} from '@lmco/core-runtime';
import {regOrderPlaced} from '@lmco/smodule-current-order';
import {publicBalanceApi} from './src/api';
import {moduleId} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'));

// An order that is paid by invoice changes the balance.
regOrderPlaced(({company}) => (company?.id ? publicBalanceApi.update() : none()));
