/*
 * Defines the HTTP module for the runtime from its ids, initial state and update, with
 * `state.shown` as the public view of its state.
 */
import type {Env} from '@lmco/core-runtime';
import {defineModule} from '@lmco/core-runtime';
import type {HttpFlags} from './api';
import {moduleId, uniqId} from './api';
import type {Msg} from './messages';
import type {PublicState, State} from './state';
import {init, update} from './update';

export const moduleDefinition = defineModule<State, Msg, Env<HttpFlags>, PublicState>({
  id: moduleId,
  uniqId,
  selector: state => state.shown,
  init,
  update,
});
