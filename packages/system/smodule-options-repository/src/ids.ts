import {singleModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const optionsRepository = singleModule<Msg, State>('options-repository', 'smodule');
export const instanceModuleId = optionsRepository.id;
export const moduleId = optionsRepository.moduleId;

export const STORAGE_KEY = 'options';

/** Maximum number of retries in one round of requests for the anonymous id. */
export const MAX_RETRIES_COUNT = 5;

/** Used in place of an unknown anonymous id. */
export const ANONYMOUS_UUID_PLACEHOLDER = 'anon';
