import * as z from '@lmco/core-schema';
import {directlyOrInData} from '@lmco/core-utils';
import type {PathEntry} from '@lmco/smodule-http';
import {endpoint, URLS} from '@lmco/smodule-http';
import {t} from './texts';

const requestCode = URLS.DeleteAccount();

export const paths: Readonly<Record<'requestCode' | 'removeAccount', PathEntry>> = {
  requestCode: {path: requestCode, template: requestCode},
  removeAccount: endpoint`account/deletion/code`,
};

export const DeletionCodeSchema = {
  key: 'DeletionCode',
  shape: directlyOrInData(z.object({phoneToken: z.string()})),
};
export type DeletionCode = z.infer<typeof DeletionCodeSchema.shape>;

/** Any record, or no body at all. The login page of a public network isn't one. */
export const RemovedAccountSchema = {key: 'RemovedAccount', shape: z.object({})};

const Refusal = z.object({errorMessages: z.array(z.object({message: z.optional(z.string())}))});

/** Messages without Russian letters, such as "unauthorized", are not meant for customers. */
const isForCustomer = (message: string): boolean => /[а-яё]/i.test(message);

/** Returns the server's message for the customer, if there is one. */
export const findErrorMessage = (body: string | null | undefined): string | undefined => {
  const message = z.readJSON(Refusal, body)?.errorMessages[0]?.message;
  return message && isForCustomer(message) ? message : undefined;
};

export const getErrorFromResponse = (body?: string | null): string =>
  findErrorMessage(body) || t('somethingWentWrong');
