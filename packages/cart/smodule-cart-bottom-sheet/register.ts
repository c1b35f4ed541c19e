import {regModuleLoader} from '@lmco/core-runtime';
import {cartBottomSheet} from './src/ids';

regModuleLoader(cartBottomSheet.moduleId, () => import('./src/module'));
