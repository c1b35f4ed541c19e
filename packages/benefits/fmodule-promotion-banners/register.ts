import {regModuleLoader} from '@lmco/core-runtime';
import {promotionBanners} from './src/ids';

regModuleLoader(promotionBanners.moduleId, () => import('./src/module'));
