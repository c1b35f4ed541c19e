import {regModuleLoader} from '@lmco/core-runtime';
import {favoritesDotsModuleId} from './src/ids';

regModuleLoader(favoritesDotsModuleId, () => import('./src/module'));
