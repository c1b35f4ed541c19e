import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

/** A banner that offers notifications to customers who wait for an order. */
export const pushOnboarding = multiModule<Msg, State>('push-onboarding');
