import * as z from '@lmco/core-schema';
import {HttpErrorImpl} from '@lmco/smodule-http';

const RefusalSchema = z.object({
  errors: z.nullish(z.object({base: z.nullish(z.string())})),
  errorMessages: z.nullish(
    z.array(
      z.object({
        code: z.nullish(z.string()),
        type: z.nullish(z.string()),
        humanMessage: z.nullish(z.string()),
      }),
    ),
  ),
});

/** No other order will have such a code either. */
const FOR_GOOD = /^promotion_(not_found|ended|used|first_order)$/;

const TOO_OFTEN: readonly string[] = ['Forbidden', 'Retry later'];

/** The customer has tried too many codes. */
export const isRackAttackError = (message: string): boolean => TOO_OFTEN.includes(message);
export const isFraudErrorCode = (code: string | null | undefined): boolean => code === 'fraud-detected';

/** Whether the service has done it, nobody knows. */
export const isUnheard = (error: Error): boolean =>
  error instanceof HttpErrorImpl && (error.status === 0 || error.status >= 500);

type CodeRefusal = {readonly message: string; readonly isFraud?: boolean; readonly isForGood?: boolean};

/** What the service says of a code. A lost connection, a broken service or an answer that nobody can read says nothing. */
export const readRefusal = (error: Error): CodeRefusal => {
  const body = error instanceof HttpErrorImpl && !isUnheard(error) ? error.body : '';
  const refusal = z.readJSON(RefusalSchema, body);
  // Who is held back for a while may get a plain text.
  if (!refusal) return {message: isRackAttackError(body.trim()) ? body.trim() : ''};
  const {errors, errorMessages} = refusal;
  const [first] = errorMessages ?? [];
  return {
    message: first?.humanMessage ?? errors?.base ?? '',
    isFraud: isFraudErrorCode(first?.code) || isFraudErrorCode(first?.type),
    isForGood: FOR_GOOD.test(first?.type ?? ''),
  };
};
