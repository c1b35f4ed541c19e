import {regModuleLoader} from '@lmco/core-runtime';
import {coordinator} from './src/ids';

regModuleLoader(coordinator.moduleId, () => import('./src/module'), {preload: true});
