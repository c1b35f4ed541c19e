import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {PublicState, State} from './state';

export const chosenStore = lateModule<Msg, PublicState, undefined, State>('chosen-store', 'smodule');
/** Storage key of the stores that this customer has visited. */
export const LAST_STORES_KEY = 'smodule-chosen-store/lastSelectedStores';

export const {moduleId: _moduleId, uniqId, id: instanceModuleId} = chosenStore;
