import {singleModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const attribution = singleModule<Msg, State, unknown>('shared-adjust', 'smodule');
export const instanceModuleId = attribution.id;
export const moduleId = attribution.moduleId;
export const uniqId = attribution.uniqId;
