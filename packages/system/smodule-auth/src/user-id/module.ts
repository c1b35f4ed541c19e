import {singleModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {PublicState, State} from './state';
import {selectPublicState} from './state';
import {init, update} from './update';

export const userIdModule = singleModule<Msg, PublicState, undefined, State>('user-id', 'smodule');
export const userIdInstanceModuleId = userIdModule.id;

export const userIdModuleDefinition = userIdModule.define({
  selector: selectPublicState,
  init,
  update,
});
