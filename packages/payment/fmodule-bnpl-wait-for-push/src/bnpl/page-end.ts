import {parseUrl as parse} from '@lmco/core-utils';

export type PageEnd = {
  readonly error?: string | undefined;
  readonly status?: string | undefined;
  readonly errorCode?: string | undefined;
};

/** Reads the result that the bank's page has put into its URL. */
export const parseUrl = (url: string): PageEnd => {
  const {error, status, errorCode}: PageEnd = parse(url).query;
  return {error, status, errorCode};
};

export const urlHasError = (url: string): boolean => {
  const {error, status, errorCode} = parseUrl(url);
  return Boolean(error) || status === 'FAIL' || Boolean(errorCode);
};
