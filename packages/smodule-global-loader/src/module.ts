/*
 * Ties the loader's state type, its starting value and its message handling to one module id for
 * the runtime.
 */
import type {Env} from '@lmco/core-runtime';
import {defineModule} from '@lmco/core-runtime';
import {moduleId, uniqId} from './api';
import type {LoaderMsg} from './messages';
import type {LoaderState} from './update';
import {init, update} from './update';

export const moduleDefinition = defineModule<LoaderState, LoaderMsg, Env>({
  id: moduleId,
  uniqId,
  init,
  update,
});
