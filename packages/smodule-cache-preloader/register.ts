/*
 * Registers the preloader under the moduleId that spawnCachePreloader asks for.
 */
import {defineModule, regModuleDefinition} from '@lmco/core-runtime';
import {moduleId, uniqId} from './src/api';
import {init, update} from './src/update';

regModuleDefinition(defineModule({id: moduleId, uniqId, init, update}));
