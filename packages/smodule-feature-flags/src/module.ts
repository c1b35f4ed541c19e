import {defineModule} from '@lmco/core-runtime';
import {moduleId, uniqId} from './ids';
import type {Msg} from './messages';
import type {PublicState, State} from './state';
import {selectPublicState} from './state';
import type {FlagsEnv} from './update';
import {init, provideFlagsEnv, update} from './update';

export const moduleDefinition = defineModule<State, Msg, FlagsEnv, PublicState>({
  id: moduleId,
  uniqId,
  provideEnv: provideFlagsEnv,
  selector: selectPublicState,
  init,
  update,
});
