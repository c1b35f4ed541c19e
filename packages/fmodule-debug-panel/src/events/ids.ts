/*
 * Names the event tracking module and its instance, typed by its messages and state.
 */
import {genModuleId} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const moduleId = 'event-tracking';
export const uniqId = 'smodule';
export const instanceModuleId = genModuleId<Msg, State>(moduleId, uniqId);
