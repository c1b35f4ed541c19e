import {regModuleLoader} from '@lmco/core-runtime';
import {bmplSnackbar} from './src/ids';

regModuleLoader(bmplSnackbar.moduleId, () => import('./src/module'));
