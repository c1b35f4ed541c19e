import {getDefaultOlvaScheme} from '@lmco/core-device';

export const DEEPLINK_SCHEMA = getDefaultOlvaScheme();

// URLs to which the bank redirects.
export const OLVA_ID_LOGIN_REDIRECT_URL = `${DEEPLINK_SCHEMA}://oauth/olvabank`;
export const OLVA_ID_ATTACH_REDIRECT_URL = `${DEEPLINK_SCHEMA}://oauth/attach/olvabank`;

/** The bank's error code if the customer refuses. */
export const ACCESS_DENIED = 'access_denied';
/** Used if the bank names no error, and for returns without a started sign-in. */
export const INTERNAL_ERROR = 'internal_error';
