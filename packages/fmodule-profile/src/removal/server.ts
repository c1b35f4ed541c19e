/*
 * Names the two requests of account deletion, the shape of the answer that brings the phone token,
 * and the way to read a refusal. A refusal's body goes through a lenient search that may end in
 * undefined, and then a general text fills the gap.
 */
import {parseJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import type {PathEntry} from '@lmco/smodule-http';
import {endpoint, URLS} from '@lmco/smodule-http';
import {t} from './texts';

const requestCode = URLS.DeleteAccount();

export const paths: Readonly<Record<'requestCode' | 'removeAccount', PathEntry>> = {
  requestCode: {path: requestCode, template: requestCode},
  removeAccount: endpoint`account/deletion/code`,
};

export const DeletionCodeSchema = {key: 'DeletionCode', shape: z.object({phoneToken: z.string()})};
export type DeletionCode = z.infer<typeof DeletionCodeSchema.shape>;

const Refusal = z.object({errorMessages: z.array(z.object({message: z.optional(z.string())}))});

/** What the service says against it, if it says anything. */
export const findErrorMessage = (body: string | null | undefined): string | undefined => {
  // An absent or empty body is read as a JSON null, which the schema refuses, so it gives
  // undefined.
  const json = parseJSON(body || 'null');
  return json.ok ? z.safeParse(Refusal, json.success).data?.errorMessages[0]?.message : undefined;
};

export const getErrorFromResponse = (body?: string | null): string =>
  findErrorMessage(body) || t('somethingWentWrong');
