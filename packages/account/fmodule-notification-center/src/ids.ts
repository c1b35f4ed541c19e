import {multiModule} from '@lmco/core-runtime';
import type {NotificationCenterFlags} from '@lmco/smodule-notifications';
import type {Msg} from './messages';
import type {State} from './state';

export const notificationCenter = multiModule<Msg, State, NotificationCenterFlags>('notification-center');
export const {moduleId: definitionId} = notificationCenter;
