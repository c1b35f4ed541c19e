/*
 * The names under which the sign-in is known to the runtime and to navigation are kept here, apart
 * from its logic.
 */
import {genModuleId} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const moduleId = 'smodule-authorization';
export const SMS_RETRIEVER = 'smodule-sms-retriever';
/** The prefix of all effects here. */
export const EFFECTS = 'smodule-authorization';
export const uniqId = 'smodule';

/**
 * Made of the same two values that the module's definition gets. Were they to differ, messages
 * sent to this id would miss the instance.
 */
export const instanceModuleId = genModuleId<Msg, State>(moduleId, uniqId);

/**
 * The same strings stand in constants.ts, from which the screens are registered, so a name has to
 * change in both places.
 */
export const AUTHORIZATION_SCREEN = 'AuthorizationStack';
export const PHONE_CONFIRMATION_SCREEN = 'PHONE_CONFIRMATION_SCREEN';
export const SMS_CONFIRMATION_SCREEN = 'SMS_CONFIRMATION_SCREEN';
export const PHONE_SMS_CONFIRMATION_SCREEN = 'PHONE_SMS_CONFIRMATION_SCREEN';
export const AUTH_BY_PHONE_SCREEN = 'AUTH_BY_PHONE_SCREEN';
export const SAVINGS_AUTH_MODAL = 'SAVINGS_AUTH_MODAL';

/** Others notice by them that the customer has left the sign-in. */
export const AUTHORIZATION_SCREENS: readonly string[] = [
  AUTHORIZATION_SCREEN,
  PHONE_CONFIRMATION_SCREEN,
  SMS_CONFIRMATION_SCREEN,
  PHONE_SMS_CONFIRMATION_SCREEN,
  AUTH_BY_PHONE_SCREEN,
  SAVINGS_AUTH_MODAL,
];
