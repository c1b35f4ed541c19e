import {regModuleLoader} from '@lmco/core-runtime';
import {brandZoneStores} from './src/ids';

regModuleLoader(brandZoneStores.moduleId, () => import('./src/module'));
