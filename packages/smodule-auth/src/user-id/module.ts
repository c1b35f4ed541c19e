/*
 * Defines the user id module with a selector, so the instance id is typed by PublicState and
 * outside readers depend on that shape, not on the inner State.
 */
import type {Env} from '@lmco/core-runtime';
import {defineModule, genModuleId} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {PublicState, State} from './state';
import {selectPublicState} from './state';
import {init, update} from './update';

const moduleId = 'user-id';
const uniqId = 'smodule';

export const userIdInstanceModuleId = genModuleId<Msg, PublicState>(moduleId, uniqId);

export const userIdModuleDefinition = defineModule<State, Msg, Env, PublicState>({
  id: moduleId,
  uniqId,
  selector: selectPublicState,
  init,
  update,
});
