import type {Invoker} from '@lmco/core-runtime';

export const CHANGE_PHONE_NUMBER_SCREEN = 'CHANGE_PHONE_NUMBER_SCREEN';

/** Number of digits, including the country code 7. */
export const PHONE_NUMBER_VALID_LENGTH = 11;
/** Number of digits while the field contains only the country code 7, which is always there. */
export const PHONE_NUMBER_EMPTY_LENGTH = 1;

export type ChangePhoneParams = {
  readonly shipmentNumber: string;
  /** The current phone number of the order, in any format. */
  readonly phone: string;
  /** False once the code for the courier was sent to the current number. */
  readonly isAvailable?: boolean | undefined;
  /** Receives the new phone number, such as "+79161234567", once it is saved. */
  readonly invoker?: Invoker<string> | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [CHANGE_PHONE_NUMBER_SCREEN]: ChangePhoneParams & {readonly screenTestID?: string};
  }
}
