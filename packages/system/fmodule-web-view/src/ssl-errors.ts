/** Android's code for a connection that couldn't be made safe. */
export const FAILED_SSL_HANDSHAKE = -11;

/** What the web views of both systems say when a certificate or the encryption isn't in order. */
export const IOS_ANDROID_SSL_ERROR_CODES: readonly number[] = [
  // iOS: no safe connection; the certificate is out of date, untrusted, of an unknown authority, not valid yet; the
  // client's own one is refused, or missing.
  -1200,
  -1201,
  -1202,
  -1203,
  -1204,
  -1205,
  -1206,
  FAILED_SSL_HANDSHAKE,
  // Android: the certificate has expired, is for another host, untrusted, of a wrong date, or wrong otherwise.
  1,
  2,
  3,
  4,
  5,
];
