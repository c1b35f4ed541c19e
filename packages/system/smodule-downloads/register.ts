import {regEffectLoader} from '@lmco/core-runtime';
import {effects} from './src/api';

regEffectLoader(effects.DOWNLOAD.type, () => import('./src/handlers'));
