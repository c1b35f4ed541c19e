import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

/** Offers notifications to whoever waits for an order. */
export const pushOnboarding = multiModule<Msg, State>('push-onboarding');
