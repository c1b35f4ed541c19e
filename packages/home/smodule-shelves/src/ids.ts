import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {ShelvesState, State} from './state';

export const shelves = lateModule<Msg, ShelvesState, undefined, State>('shelves', 'smodule');
export const {moduleId, uniqId, id: instanceModuleId} = shelves;
