import {camelCase} from './key-case';

export type QueryRecord = Readonly<Record<string, string>>;

export const isWebUrl = (text: string): boolean => text.startsWith('https://');

/** Decodes URL-encoded text. Returns invalid text unchanged. */
export const decodeText = (text: string): string => {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
};

const decode = (text: string): string => decodeText(text.replace(/\+/g, ' '));

export const parseQuery = (query: string): Record<string, string> => {
  const params: Record<string, string> = {};
  for (const piece of query.split('&')) {
    if (piece === '') continue;
    const at = piece.indexOf('=');
    const key = at === -1 ? piece : piece.slice(0, at);
    params[camelCase(decode(key))] = at === -1 ? '' : decode(piece.slice(at + 1));
  }
  return params;
};

export type ParsedUrl = {
  readonly href: string;
  /** With the colon: "https:". */
  readonly protocol: string;
  readonly auth: string;
  /** With the port, if there is one. */
  readonly host: string;
  readonly hostname: string;
  readonly port: string;
  readonly pathname: string;
  readonly query: QueryRecord;
  readonly hash: string;
};

const URL_PARTS = /^([a-z][a-z\d+.-]*:)?(?:\/\/([^/?#]*))?([^?#]*)(?:\?([^#]*))?(#.*)?$/i;
const WEB_SCHEME = /^https?:/i;

/**
 * Parses a URL. The built-in `URL` is incomplete on some phones, and links with the app's own scheme must be
 * parsed too.
 */
export const parseUrl = (url: string): ParsedUrl => {
  // Normalise like browsers do. Otherwise "https://a\@b" would give another host here than the one that
  // opens.
  const trimmed = url.trim().replace(/[\t\n\r]/g, '');
  const href = WEB_SCHEME.test(trimmed)
    ? trimmed.replace(/^[^?#]*/, path => path.replace(/\\/g, '/'))
    : trimmed;
  const [, protocol = '', authority = '', pathname = '', query = '', hash = ''] = URL_PARTS.exec(href) ?? [];
  const at = authority.lastIndexOf('@');
  const host = authority.slice(at + 1).toLowerCase();
  const [, hostname = host, port = ''] = /^(.*?)(?::(\d*))?$/.exec(host) ?? [];
  return {
    href,
    protocol: protocol.toLowerCase(),
    auth: authority.slice(0, Math.max(at, 0)),
    host,
    hostname,
    port,
    pathname,
    query: parseQuery(query),
    hash,
  };
};

export type QueryValue = string | number | boolean | null | undefined;

/**
 * Encodes a value. Half of a split emoji can't be encoded and is replaced. That is done only after an error,
 * because checking every value would slow down all requests.
 */
const encode = (text: string): string => {
  try {
    return encodeURIComponent(text);
  } catch {
    return encodeURIComponent(text.replace(/[\uD800-\uDFFF]/gu, '\uFFFD'));
  }
};

/** Keeps commas, because the server expects them between the items of a list. */
export const encodeQueryValue = (value: string | number | boolean): string =>
  encode(String(value)).replace(/%2C/g, ',');

/**
 * Returns a query such as "a=1&b=x,y". Fields without a value are left out, and list items are joined by
 * commas.
 */
export const stringifyParams = (
  params: Readonly<Record<string, QueryValue | readonly (string | number)[]>>,
): string => {
  const pairs: string[] = [];
  for (const key of Object.keys(params)) {
    const value = params[key];
    if (value === null || value === undefined) continue;
    pairs.push(`${key}=${encodeQueryValue(typeof value === 'object' ? value.join(',') : value)}`);
  }
  return pairs.join('&');
};

export type FlatParams = Record<string, string | number | boolean>;
