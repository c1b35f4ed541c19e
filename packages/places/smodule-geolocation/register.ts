import {regEffectLoader} from '@lmco/core-runtime';

regEffectLoader('smodule-geolocation', () => import('./src/handlers'));
