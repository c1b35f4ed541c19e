import {createKey} from '@lmco/core-storage';

export const ANONYMOUS_ID_STORE = createKey('analyticsAnonymousId');
export const EVENTS_STORE = 'analyticsEvents';
