import {regModuleLoader} from '@lmco/core-runtime';
import {featureOnboarding} from './src/ids';

regModuleLoader(featureOnboarding.moduleId, () => import('./src/module'));
