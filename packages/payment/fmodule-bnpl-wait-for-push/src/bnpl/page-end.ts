import {parseUrl as parse} from '@lmco/core-utils';

export type PageEnd = {
  readonly error?: string | undefined;
  readonly status?: string | undefined;
  readonly errorCode?: string | undefined;
};

/** What the bank's page says of itself in its address. */
export const parseUrl = (url: string): PageEnd => {
  const {error, status, errorCode}: PageEnd = parse(url).query;
  return {error, status, errorCode};
};

export const urlHasError = (url: string): boolean => {
  const {error, status, errorCode} = parseUrl(url);
  return Boolean(error) || status === 'FAIL' || Boolean(errorCode);
};
