import {lateModule} from '@lmco/core-runtime';
import {createKey} from '@lmco/core-storage';
import type {Msg} from './messages';
import type {ShelvesState, State} from './state';

export const shelves = lateModule<Msg, ShelvesState, undefined, State>('shelves', 'smodule');
/** Storage key of the shelves, which are shown at the next start. */
export const PAGE_KEY = createKey('smodule-shelves/page');
export const {moduleId, uniqId, id: instanceModuleId} = shelves;
