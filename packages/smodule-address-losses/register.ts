import {regEffectLoader} from '@lmco/core-runtime';

regEffectLoader('smodule-address-losses', () => import('./src/handlers'));
