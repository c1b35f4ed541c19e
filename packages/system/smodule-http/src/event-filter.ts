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
 * Nobody can mend a customer's connection, nor a flag that the service has taken away, nor what the app has dropped
 * itself. What the service refuses with a reason is told, but wakes nobody up.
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
