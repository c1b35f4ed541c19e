import type {Invoker} from '@lmco/core-runtime';

export const CHANGE_PHONE_NUMBER_SCREEN = 'CHANGE_PHONE_NUMBER_SCREEN';

/** Digits, with the 7 of the country. */
export const PHONE_NUMBER_VALID_LENGTH = 11;
/** Nothing is typed but the 7 that stands there already. */
export const PHONE_NUMBER_EMPTY_LENGTH = 1;

export type ChangePhoneParams = {
  readonly shipmentNumber: string;
  /** What the order has now, in any form. */
  readonly phone: string;
  /** False once the code for the courier has gone to the old number. */
  readonly isAvailable?: boolean | undefined;
  /** Hears the new phone, "+79161234567", once it is saved. */
  readonly invoker?: Invoker<string> | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [CHANGE_PHONE_NUMBER_SCREEN]: ChangePhoneParams & {readonly screenTestID?: string};
  }
}
