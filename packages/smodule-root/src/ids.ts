/*
 * Builds the root module's instance id, typed with its messages and public state.
 */
import {genModuleId} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {PublicState} from './state';

export const moduleId = 'smodule-root';
export const uniqId = 'root';
export const rootModuleInstanceId = genModuleId<Msg, PublicState>(moduleId, uniqId);
