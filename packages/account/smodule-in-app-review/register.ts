import {regEffectLoader} from '@lmco/core-runtime';
import {EFFECTS_PREFIX} from './src/effects';

regEffectLoader(EFFECTS_PREFIX, () => import('./src/handlers'));
