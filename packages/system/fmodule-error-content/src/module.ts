import './handlers';
import './texts';
import type {Env} from '@lmco/core-runtime';
import {defineModule} from '@lmco/core-runtime';
import type {ErrorContentMsg} from './messages';
import type {ErrorContentState} from './state';
import {init, update} from './update';

/** `source`: where the error is shown. */
export type ErrorContentFlags = {readonly source: string};

export const moduleDefinition = defineModule<ErrorContentState, ErrorContentMsg, Env>({
  id: 'fmodule-error-content',
  init,
  update,
});
