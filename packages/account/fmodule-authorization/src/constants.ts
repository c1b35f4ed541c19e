import type {Notation} from '@lmco/dsgn-sstm';
import {EIllustrations} from '@lmco/dsgn-sstm';

export const DEFAULT_CODE_LENGTH = 6;
/** Default time in seconds before another code can be requested. */
export const DEFAULT_RESEND_TIMEOUT = 60;
export const WRONG_SMS_CODE_STATUS = 422;
/** The phone number belongs to another profile, so another code wouldn't help. */
export const PHONE_TAKEN_STATUS = 409;

/** Without the country code. */
export const PHONE_NUMBER_MASK = '[900] [000]-[00]-[00]';

/** Mobile numbers start with 9. */
export const phoneInputParams: {readonly mask: string; readonly customNotations: readonly Notation[]} = {
  mask: '+7 [*][00] [000]-[00]-[00]',
  customNotations: [{character: '*', characterSet: '9', isOptional: false}],
};

export const authImage = EIllustrations.IllustrationBrandLogoIconWhiteS;

export const EAuthProvider = {
  OLVABANK: 'olvabank',
  MAIL_RU: 'mail_ru',
  VK: 'vkontakte',
  APPLE: 'apple',
} as const;

/** Whether the customer signs in for themselves or for a company. */
export const EOptionIds = {MYSELF: 'MYSELF', B2B: 'B2B'} as const;
export type EOptionIds = (typeof EOptionIds)[keyof typeof EOptionIds];
