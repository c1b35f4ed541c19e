import {camelCase} from './key-case';

export type QueryRecord = Readonly<Record<string, string>>;

export const isWebUrl = (text: string): boolean => text.startsWith('https://');

/** A text that isn't encoded as it should be is left as it stands. */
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
  /** With its colon: "https:". */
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
const WEB = /^https?:/i;

/** Not every phone's own `URL` is complete, and links of the app's own scheme must be read too. */
export const parseUrl = (url: string): ParsedUrl => {
  // As browsers read it: otherwise "https://a\@b" would show another host here than the one that is opened.
  const trimmed = url.trim().replace(/[\t\n\r]/g, '');
  const href = WEB.test(trimmed) ? trimmed.replace(/^[^?#]*/, path => path.replace(/\\/g, '/')) : trimmed;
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

/** Half of a split emoji can't be encoded. Who looks for one each time keeps every request waiting for it. */
const encode = (text: string): string => {
  try {
    return encodeURIComponent(text);
  } catch {
    return encodeURIComponent(text.replace(/[\uD800-\uDFFF]/gu, '\uFFFD'));
  }
};

/** Commas separate the items of a list for the service, so they stay. */
export const encodeQueryValue = (value: string | number | boolean): string =>
  encode(String(value)).replace(/%2C/g, ',');

/** "a=1&b=x,y": fields in their order, those without a value left out, the items of a list joined by commas. */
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
