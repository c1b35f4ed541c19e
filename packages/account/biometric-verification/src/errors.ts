export type BiometryError = {readonly code?: string; readonly message: string};

export const createParseError = (message: string): BiometryError => ({message});

/**
 * Reads the SDK's error. The SDK puts it as JSON into the text of its exceptions, with other text around it.
 */
export const safeParseError = (error: unknown): BiometryError => {
  const message =
    typeof error === 'object' && error !== null && 'message' in error ? error.message : undefined;
  if (typeof message !== 'string') return createParseError(String(error));
  const [start, end] = [message.indexOf('{'), message.lastIndexOf('}')];
  if (start < 0 || end < start) return createParseError(message);
  try {
    return JSON.parse(message.slice(start, end + 1));
  } catch {
    return createParseError(message);
  }
};

const makeErrorMatcher =
  (sign: RegExp) =>
  ({code = '', message}: BiometryError): boolean =>
    sign.test(`${code} ${message}`);

/** Whether the token has expired. A new one may work. */
export const isJWTError = makeErrorMatcher(/\bjwt\b/i);
/** Whether the certificates have expired. Loading them again may help. */
export const isTSLError = makeErrorMatcher(/\b(tls|ssl)\b/i);
