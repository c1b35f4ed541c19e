import type {Env} from '@lmco/core-runtime';
import {defineModule} from '@lmco/core-runtime';
import {moduleId} from './api';
import type {FormMsg} from './messages';
import type {FormFlags, FormState} from './state';
import {init, onDispose, update} from './update';

export const moduleDefinition = defineModule<FormState, FormMsg, Env<FormFlags>>({
  id: moduleId,
  init,
  update,
  onDispose,
});
