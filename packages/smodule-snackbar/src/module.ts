import type {Env} from '@lmco/core-runtime';
import {defineModule} from '@lmco/core-runtime';
import {moduleId, uniqId} from './api';
import type {SnackbarMsg} from './messages';
import type {SnackbarState} from './update';
import {init, update} from './update';

export const moduleDefinition = defineModule<SnackbarState, SnackbarMsg, Env>({
  id: moduleId,
  uniqId,
  init,
  update,
});
