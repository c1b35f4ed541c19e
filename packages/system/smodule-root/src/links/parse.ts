import {camelCase} from '@lmco/core-utils';
import type {ParsedDeepLink} from './types';

const APP_LINK = /^([a-z][a-z\d+.-]*):\/\/([^?#]*)(?:\?(.*))?$/is;
const WEB_SCHEME = /^https?$/i;

/** App links have no hash part: a "#" belongs to a value, for example a colour. */
const parseQuery = (text: string): Readonly<Record<string, string>> => {
  const query: Record<string, string> = {};
  for (const part of text.split('&')) {
    const [, name, value = ''] = /^([^=]+)=?(.*)$/s.exec(part) ?? [];
    if (name === undefined) continue;
    const key = camelCase(name);
    if (!Object.hasOwn(query, key)) query[key] = value;
  }
  return query;
};

/** Parses a link with an app's scheme. Returns `undefined` for anything else, including web links. */
export const parseDeepLink = (url: string): ParsedDeepLink | undefined => {
  const deeplink = url.trim();
  const [, scheme, path = '', query = ''] = APP_LINK.exec(deeplink) ?? [];
  if (scheme === undefined || WEB_SCHEME.test(scheme)) return undefined;
  // Empty fragments inside the path stay, so that the ids after them keep their positions.
  const trimmed = path.replace(/^\/+|\/+$/g, '');
  if (trimmed === '' && query === '') return undefined;
  return {deeplink, pathFragments: trimmed === '' ? [] : trimmed.split('/'), query: parseQuery(query)};
};
