/** Android's code for a failed SSL handshake. */
export const FAILED_SSL_HANDSHAKE = -11;

/** Error codes of the web views on both systems for a problem with the certificate or the encryption. */
export const IOS_ANDROID_SSL_ERROR_CODES: readonly number[] = [
  // iOS: no secure connection; the certificate is expired, untrusted, from an unknown authority, or not valid
  // yet; the client's own certificate is rejected or missing.
  -1200,
  -1201,
  -1202,
  -1203,
  -1204,
  -1205,
  -1206,
  FAILED_SSL_HANDSHAKE,
  // Android: the certificate is expired, for another host, untrusted, has a wrong date, or is invalid for
  // another reason.
  1,
  2,
  3,
  4,
  5,
];
