import {singleModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const optionsRepository = singleModule<Msg, State>('options-repository', 'smodule');
export const instanceModuleId = optionsRepository.id;
export const moduleId = optionsRepository.moduleId;

/** Under which the device keeps the options. */
export const STORAGE_KEY = 'options';

/** How often one round asks again for the anonymous id. */
export const MAX_RETRIES_COUNT = 5;

/** Stands for an anonymous id that isn't known. */
export const ANONYMOUS_UUID_PLACEHOLDER = 'anon';
