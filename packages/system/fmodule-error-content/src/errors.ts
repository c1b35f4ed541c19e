import {getIn} from '@lmco/core-utils';
import {isNetworkError} from '@lmco/smodule-http';

/** The fields that are read, from a request's error or from an object that a screen has created itself. */
export type ShownError = {
  readonly name?: string;
  readonly message?: string;
  readonly status?: number;
  /** The body of the response. */
  readonly body?: string;
};

export type ErrorType = 'no_internet' | 'no_content' | 'too_many_requests' | 'server_error' | 'unknown';

/** What the customer is told: the type of the error, unless there is a better explanation. */
export type ErrorReason = ErrorType | 'old_version' | 'sp_block';

export type ExtendedError = {readonly reason: ErrorReason};

const statusOf = (error: ShownError): unknown =>
  error.status ?? getIn(error as unknown, ['response', 'status']);

export const getErrorType = (error: ShownError | null): ErrorType => {
  if (error === null) return 'unknown';
  if (isNetworkError(error)) return 'no_internet';
  const status = statusOf(error);
  if (status === 404 || error.name === 'NotFoundError') return 'no_content';
  if (status === 429) return 'too_many_requests';
  if (error.name === 'internalserver' || (typeof status === 'number' && status >= 500)) return 'server_error';
  return 'unknown';
};

/** Whether the server's bot protection has blocked the request. */
export const isSpBlockBody = (body: string | undefined): boolean => {
  if (!body) return false;
  try {
    return getIn(JSON.parse(body) as unknown, ['type']) === 'sp_block';
  } catch {
    return false;
  }
};

const isOlder = (version: string, minVersion: string): boolean => {
  const [numbers, minNumbers] = [version, minVersion].map(text => text.split('.').map(Number));
  for (let i = 0; i < minNumbers!.length; i++) {
    const difference = (numbers![i] || 0) - (minNumbers![i] || 0);
    if (difference !== 0) return difference < 0;
  }
  return false;
};

export const getErrorExtendedData = async (facts: {
  readonly currentAppVersion: string;
  readonly errorType: ErrorType;
  readonly minVersion?: string;
  readonly isSpBlock: boolean;
}): Promise<ExtendedError> => {
  const {currentAppVersion, errorType, minVersion, isSpBlock} = facts;
  if (isSpBlock) return {reason: 'sp_block'};
  const isOld = minVersion !== undefined && isOlder(currentAppVersion, minVersion);
  return {reason: isOld && errorType !== 'no_internet' ? 'old_version' : errorType};
};

export type ErrorTexts = {
  /** Full translation keys. */
  readonly title: string;
  readonly description: string;
  readonly buttonText: string;
  /** The button does what helps against this error, instead of retrying. */
  readonly isCustomOnPressUsed: boolean;
};

export const getErrorData = ({reason}: ExtendedError): ErrorTexts => ({
  title: `errorContent.${reason}.title`,
  description: `errorContent.${reason}.description`,
  buttonText: `errorContent.${reason}.button`,
  isCustomOnPressUsed: reason === 'old_version',
});

/** Returns the name of the error for analytics. A missing page isn't counted, so its name is empty. */
export const convertToAnalyticsErrorType = ({reason}: ExtendedError): string =>
  reason === 'no_content' ? '' : reason;
