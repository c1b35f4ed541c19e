import {lateModule} from '@lmco/core-runtime';
import type {NoParams, ScreenName} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import type {AuthorizationParams, State} from './state';

export const SMS_RETRIEVER = 'smodule-sms-retriever';
/** Prefix of all effects in this package. */
export const EFFECTS = 'smodule-authorization';

export const authorization = lateModule<Msg, State, AuthorizationParams | undefined>(
  'smodule-authorization',
  'smodule',
);
export const instanceModuleId = authorization.id;
export const moduleId = authorization.moduleId;

export const AUTHORIZATION_SCREEN = 'AuthorizationStack';
export const PHONE_CONFIRMATION_SCREEN = 'PHONE_CONFIRMATION_SCREEN';
export const SMS_CONFIRMATION_SCREEN = 'SMS_CONFIRMATION_SCREEN';
export const PHONE_SMS_CONFIRMATION_SCREEN = 'PHONE_SMS_CONFIRMATION_SCREEN';
export const AUTH_BY_PHONE_SCREEN = 'AUTH_BY_PHONE_SCREEN';
export const SAVINGS_AUTH_MODAL = 'SAVINGS_AUTH_MODAL';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [AUTHORIZATION_SCREEN]: AuthorizationParams;
    readonly [AUTH_BY_PHONE_SCREEN]: AuthorizationParams;
    readonly [PHONE_CONFIRMATION_SCREEN]: AuthorizationParams;
    /** If the sign-in is requested again while this screen is open, the customer stays here. */
    readonly [SMS_CONFIRMATION_SCREEN]: Pick<AuthorizationParams, 'postAuthorizationInvoker'> | undefined;
    readonly [PHONE_SMS_CONFIRMATION_SCREEN]: NoParams;
    /** Id of the running sign-in module that the bottom sheet belongs to. */
    readonly [SAVINGS_AUTH_MODAL]: {readonly instanceID: string};
  }
}

/** Other modules use this list to notice that the customer has left the sign-in. */
export const AUTHORIZATION_SCREENS: readonly ScreenName[] = [
  AUTHORIZATION_SCREEN,
  PHONE_CONFIRMATION_SCREEN,
  SMS_CONFIRMATION_SCREEN,
  PHONE_SMS_CONFIRMATION_SCREEN,
  AUTH_BY_PHONE_SCREEN,
  SAVINGS_AUTH_MODAL,
];
