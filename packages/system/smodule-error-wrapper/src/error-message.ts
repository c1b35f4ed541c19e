import {isBusinessError, isNetworkError} from '@lmco/smodule-http';
import {t} from './texts';

/** Returns the error message for the customer. `null` for a lost connection, which is shown elsewhere. */
export const getErrorMessage = (error: unknown): string | null => {
  if (isBusinessError(error)) return error.businessMessage ?? null;
  return isNetworkError(error) ? null : t('errors.somethingWentWrong');
};
