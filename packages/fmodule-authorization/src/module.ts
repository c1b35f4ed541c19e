/*
 * Ties the sign-in's init, update and onDispose to its id; the handlers are imported for their
 * side effects alone.
 */
import './handlers';
import {defineModule} from '@lmco/core-runtime';
import {moduleId, uniqId} from './ids';
import type {Msg} from './messages';
import type {AuthorizationEnv, State} from './state';
import {init, onDispose, update} from './update';

export const moduleDefinition = defineModule<State, Msg, AuthorizationEnv>({
  id: moduleId,
  uniqId,
  init,
  update,
  onDispose,
});
