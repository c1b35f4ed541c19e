import type {AnswerType, Result} from '@lmco/core-runtime';
import {makeErrRes, makeSucRes} from '@lmco/core-runtime';
import {NativePackagesPlatform} from './native-packages';

export type ContactsAnswer<Extra = unknown> = {
  /**
   * The phone number as the address book has it. `undefined` if the customer chose no contact, empty if the
   * contact has no number.
   */
  readonly result: Result<string | undefined>;
  readonly extra: Extra;
};

export const REQUEST_CONTACTS_EFFECT = 'REQUEST_CONTACTS_EFFECT';

export type RequestContactsEffect = {
  readonly type: typeof REQUEST_CONTACTS_EFFECT;
  readonly data: {readonly resultMsg: string; readonly extra: unknown};
};

/** Lets the customer choose a phone number from the address book. */
export const makeRequestContactsEffect = <Extra = undefined>(
  resultMsg: AnswerType<ContactsAnswer<Extra>>,
  extra?: Extra,
): RequestContactsEffect => ({type: REQUEST_CONTACTS_EFFECT, data: {resultMsg, extra}});

export const isContactsSupported = (): boolean => NativePackagesPlatform.contacts !== undefined;

export const selectPhone = async (): Promise<Result<string | undefined>> => {
  const {contacts} = NativePackagesPlatform;
  if (!contacts) return makeErrRes(new Error('Contacts module not found'));
  try {
    return makeSucRes(await contacts.module.selectPhone());
  } catch (error) {
    return makeErrRes(error);
  }
};
