/*
 * Builds the token module's definition and its instance id from the same two names, so messages
 * sent to the id reach that instance.
 */
import type {Env} from '@lmco/core-runtime';
import {defineModule, genModuleId} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';
import {init, update} from './update';

const moduleId = 'auth-token';
const uniqId = 'smodule';

export const instanceModuleId = genModuleId<Msg, State>(moduleId, uniqId);

export const moduleDefinition = defineModule<State, Msg, Env>({id: moduleId, uniqId, init, update});
