/*
 * Defines the module and loads its handlers along with it, purely for their side effects.
 */
import './handlers';
import {defineModule} from '@lmco/core-runtime';
import {moduleId, uniqId} from './api';
import {init, update} from './update';

export const moduleDefinition = defineModule({id: moduleId, uniqId, init, update});
