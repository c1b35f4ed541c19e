import {getDefaultOlvaScheme} from '@lmco/core-device';

export const DEEPLINK_SCHEMA = getDefaultOlvaScheme();

// Where the bank sends the customer back.
export const OLVA_ID_LOGIN_REDIRECT_URL = `${DEEPLINK_SCHEMA}://oauth/olvabank`;
export const OLVA_ID_ATTACH_REDIRECT_URL = `${DEEPLINK_SCHEMA}://oauth/attach/olvabank`;

/** What the bank says when the customer refuses. */
export const ACCESS_DENIED = 'access_denied';
/** Stands for whatever the bank doesn't name, and for returns that nobody asked for. */
export const INTERNAL_ERROR = 'internal_error';
