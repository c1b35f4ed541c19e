import type {EventFilter} from '@lmco/smodule-monitoring';
import {
  AbortErrorName,
  getException,
  isCommonException,
  isFeatureToggleNotFoundException,
  isNetworkFailedException,
  isNotFoundException,
} from './errors';

/**
 * Drops errors that developers can't fix: lost connections, removed feature flags and aborted requests.
 * Statuses 404 and 422 are reported as warnings, which alert nobody.
 */
export const filterEvent: EventFilter = event => {
  const exception = getException(event);
  if (!exception) return event;
  if (
    isNetworkFailedException(exception) ||
    exception.type === 'NetworkError' ||
    exception.type === AbortErrorName ||
    isFeatureToggleNotFoundException(exception)
  )
    return null;
  return isNotFoundException(exception) || isCommonException(exception)
    ? {...event, level: 'warning'}
    : event;
};
