import type {Notation} from '@lmco/dsgn-sstm';
import {EIllustrations} from '@lmco/dsgn-sstm';

export const DEFAULT_CODE_LENGTH = 6;
/** Seconds before another code may be asked for. */
export const DEFAULT_RESEND_TIMEOUT = 60;
export const WRONG_SMS_CODE_STATUS = 422;

/** The number without the country's code. */
export const PHONE_NUMBER_MASK = '[900] [000]-[00]-[00]';

/** Mobile numbers begin with 9. */
export const phoneInputParams: {readonly mask: string; readonly customNotations: readonly Notation[]} = {
  mask: '+7 [*][00] [000]-[00]-[00]',
  customNotations: [{character: '*', characterSet: '9', isOptional: false}],
};

export const authImage = EIllustrations.IllustrationBrandLogoIconWhiteS;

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

export const EAuthProvider = {
  OLVABANK: 'olvabank',
  MAIL_RU: 'mail_ru',
  VK: 'vkontakte',
  APPLE: 'apple',
} as const;

/** For whom the customer signs in. */
export const EOptionIds = {MYSELF: 'MYSELF', B2B: 'B2B'} as const;
export type EOptionIds = (typeof EOptionIds)[keyof typeof EOptionIds];
