import {regEffectLoader, regModuleLoader} from '@lmco/core-runtime';
import {EFFECTS_PREFIX, liveActivities} from './src/ids';

regModuleLoader(liveActivities.moduleId, () => import('./src/module'));
regEffectLoader(EFFECTS_PREFIX, () => import('./src/handlers'));
