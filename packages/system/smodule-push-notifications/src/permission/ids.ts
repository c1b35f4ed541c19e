import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

/** Tells analytics whether the customer allows notifications. */
export const permissionsTracker = lateModule<Msg, State>('notifications-permissions-tracker', 'smodule');
export const {moduleId, uniqId} = permissionsTracker;
