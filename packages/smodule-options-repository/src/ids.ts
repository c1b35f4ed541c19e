import {genModuleId} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const moduleId = 'options-repository';
export const uniqId = 'smodule';
export const instanceModuleId = genModuleId<Msg, State>(moduleId, uniqId);

/** Under which the device keeps the options. */
export const STORAGE_KEY = 'options';

/** How often one round asks again for the anonymous id. */
export const MAX_RETRIES_COUNT = 5;
