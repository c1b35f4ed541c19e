import * as z from '@lmco/core-schema';
import {HttpErrorImpl, isOutcomeUnknown, isTemporaryFailure} from '@lmco/smodule-http';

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

/** After these errors, the code won't work for any other order either. */
const PERMANENT_ERRORS = /^promotion_(not_found|ended|used|first_order)$/;

const RATE_LIMIT_ERRORS: readonly string[] = ['Forbidden', 'Retry later'];

/** Whether the customer has tried too many codes. */
export const isRackAttackError = (message: string): boolean => RATE_LIMIT_ERRORS.includes(message);
export const isFraudErrorCode = (code: string | null | undefined): boolean => code === 'fraud-detected';

type CodeRefusal = {readonly message: string; readonly isFraud?: boolean; readonly isPermanent?: boolean};

/**
 * Returns what the server says about a code. A lost connection, a server error and an unreadable response say
 * nothing about it.
 */
export const parseRefusal = (error: Error): CodeRefusal => {
  const body = error instanceof HttpErrorImpl && !isOutcomeUnknown(error) ? error.body : '';
  const refusal = z.readJSON(RefusalSchema, body);
  // If the number of attempts is limited for a while, the response may be plain text.
  if (!refusal) return {message: isRackAttackError(body.trim()) ? body.trim() : ''};
  const {errors, errorMessages} = refusal;
  const [first] = errorMessages ?? [];
  return {
    message: first?.humanMessage ?? errors?.base ?? '',
    isFraud: isFraudErrorCode(first?.code) || isFraudErrorCode(first?.type),
    isPermanent: PERMANENT_ERRORS.test(first?.type ?? ''),
  };
};

/** Whether the server says that the code doesn't work. After other errors, the code may be valid. */
export const isCodeRejected = (error: Error): boolean =>
  error instanceof HttpErrorImpl &&
  !isTemporaryFailure(error.status) &&
  !isRackAttackError(parseRefusal(error).message);
