import {singleModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

/** Runs only for developers and testers. */
export const eventTracking = singleModule<Msg, State>('event-tracking', 'smodule');
export const instanceModuleId = eventTracking.id;
