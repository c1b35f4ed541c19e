import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

/** Knows the push token, and tells the server which customer it belongs to. */
export const pushNotifications = lateModule<Msg, State>('push-notifications', 'smodule');
export const remoteNotificationModuleId = pushNotifications.id;
