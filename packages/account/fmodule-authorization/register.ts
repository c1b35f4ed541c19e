import './src/screens';
import {regEffectLoader, regModuleLoader} from '@lmco/core-runtime';
import {EFFECTS, moduleId, SMS_RETRIEVER} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'), {preload: true});
regModuleLoader(SMS_RETRIEVER, () => import('./src/sms-retriever/module'));
regEffectLoader(EFFECTS, () => import('./src/handlers'), {preload: true});
