import {isBusinessError, isNetworkError} from '@lmco/smodule-http';
import {t} from './texts';

/** What the customer reads about a failure. A lost connection shows itself elsewhere. */
export const getErrorMessage = (error: unknown): string | null => {
  if (isBusinessError(error)) return error.businessMessage ?? null;
  return isNetworkError(error) ? null : t('errors.somethingWentWrong');
};
