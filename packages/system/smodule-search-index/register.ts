import {regEffectLoader} from '@lmco/core-runtime';

regEffectLoader('@shared-spotlight', () => import('./src/handlers'));
