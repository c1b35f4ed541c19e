import {decamelizeKeys} from '@lmco/core-utils';
import type {HttpHeaders, RequestContent} from '../types';

export type CallOptions = RequestContent & {
  readonly searchParams?: Readonly<Record<string, unknown>>;
  /** `false` sends the names of `searchParams` unchanged. */
  readonly isNeedDecamelizeKeys?: boolean;
  readonly headers?: HttpHeaders;
  /** `false` if the caller catches failures and reports them itself. */
  readonly shouldHandleError?: boolean;
  /** Base URL that replaces the client's own. */
  readonly prefixUrl?: string | null;
  readonly signal?: AbortSignal;
  /** Low priority, because the screen works without the response. See `isLowPriority` in `types.ts`. */
  readonly isLowPriority?: boolean;
};

export type PlatformOptions = {
  readonly headers?: HttpHeaders;
  readonly json?: unknown;
  readonly searchParams?: unknown;
  readonly shouldHandleError?: boolean;
  readonly prefixUrl?: string;
  readonly signal?: AbortSignal;
};

export const excludeNilParams = <T>(params: T): T =>
  typeof params === 'object' && params !== null && !Array.isArray(params)
    ? (Object.fromEntries(
        Object.entries(params).filter(([, value]) => value !== null && value !== undefined),
      ) as T)
    : params;

export function getOptions(options: CallOptions): PlatformOptions;
export function getOptions(options?: CallOptions): PlatformOptions | undefined;
export function getOptions(options?: CallOptions): PlatformOptions | undefined {
  if (!options) return undefined;
  const {
    headers,
    data,
    searchParams,
    isNeedDecamelizeKeys = true,
    shouldHandleError,
    prefixUrl,
    signal,
  } = options;
  const present = excludeNilParams(searchParams);
  return {
    headers,
    json: data && decamelizeKeys(data),
    searchParams: isNeedDecamelizeKeys ? decamelizeKeys(present) : present,
    shouldHandleError,
    ...(prefixUrl ? {prefixUrl} : undefined),
    signal,
  };
}
