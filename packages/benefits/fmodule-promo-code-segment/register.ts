import {regModuleLoader} from '@lmco/core-runtime';
import {promoCodeSegment} from './src/ids';

regModuleLoader(promoCodeSegment.moduleId, () => import('./src/module'));
