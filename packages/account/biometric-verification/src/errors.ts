export type BiometryError = {readonly code?: string; readonly message: string};

export const createParseError = (message: string): BiometryError => ({message});

/** The SDK puts what it has to say as JSON into the text of its exceptions, with more text around it. */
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

const mentions =
  (sign: RegExp) =>
  ({code = '', message}: BiometryError): boolean =>
    sign.test(`${code} ${message}`);

/** The token is too old: a new one may do. */
export const isJWTError = mentions(/\bjwt\b/i);
/** The certificates are: they are fetched anew. */
export const isTSLError = mentions(/\b(tls|ssl)\b/i);
