import {parseJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import type {HttpAnswer} from '@lmco/smodule-http';
import {t} from '../texts';

const PayloadSchema = z.object({error: z.object({humanMessage: z.string().check(z.minLength(1))})});

/** The server has refused the request. `payload` may contain the reason. */
export class DaasCheckoutError extends Error {
  constructor(readonly payload: unknown) {
    super('DaasCheckoutError');
    this.name = 'DaasCheckoutError';
  }

  getErrorMessage(): string {
    const {data} = z.safeParseAnswer(PayloadSchema, this.payload);
    return data?.error.humanMessage ?? t('errors.somethingWrong');
  }
}

export const extractResponseOrThrow = (answer: HttpAnswer): unknown => {
  const json = parseJSON(answer.ok ? answer.success.body : answer.error.body);
  if (!json.ok) throw json.error;
  if (!answer.ok) throw new DaasCheckoutError(json.success);
  return json.success;
};
