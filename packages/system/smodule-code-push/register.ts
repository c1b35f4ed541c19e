import {regModuleLoader} from '@lmco/core-runtime';
import {codePush} from './src/api';

regModuleLoader(codePush.moduleId, () => import('./src/module'));
