import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {PublicState, State} from './state';

export const chosenStore = lateModule<Msg, PublicState, undefined, State>('chosen-store', 'smodule');
export const {moduleId: _moduleId, uniqId, id: instanceModuleId} = chosenStore;
