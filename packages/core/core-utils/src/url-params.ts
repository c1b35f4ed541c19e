import {snakeCase} from './key-case';
import type {FlatParams} from './url';
import {parseQuery} from './url';

/** Returns the parameters without decoding them. */
export const getUrlParams = (url?: string | null): Record<string, string> => {
  const params: Record<string, string> = {};
  const query = url?.split('?')[1];
  if (!query) return params;
  for (const piece of query.split('&')) {
    const [key = '', value = ''] = piece.split('=');
    params[key] = value;
  }
  return params;
};

/**
 * Reads the query of links whose values contain an unencoded "#", such as colours. The "#" doesn't end the
 * query.
 */
export const parseUrlForHashSymbolInParams = (url: string): Record<string, string> => {
  const at = url.indexOf('?');
  return at === -1 ? {} : parseQuery(url.slice(at + 1));
};

/**
 * Flattens nested parameters and renames them for the server: `{shippingMethodKind, addressParams: {city}}`
 * becomes `{shipping_method_kind, 'address_params[city]'}`.
 */
export const prepareURLsParams = (params: Readonly<Record<string, unknown>>): FlatParams => {
  const flat: FlatParams = {};
  const add = (name: string, value: unknown): void => {
    if (typeof value === 'string' || typeof value === 'number' || typeof value === 'boolean')
      flat[name] = value;
    else if (Array.isArray(value)) flat[name] = value.join(',');
    else if (typeof value === 'object' && value !== null)
      for (const [key, inner] of Object.entries(value)) add(`${name}[${key}]`, inner);
  };
  for (const [key, value] of Object.entries(params)) add(snakeCase(key), value);
  return flat;
};
