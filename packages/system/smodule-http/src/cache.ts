import type {CachedAnswers, Pending, Response} from './state';
import type {AnyRequest} from './types';
import {EHTTPMethod} from './types';

const DEFAULT_TTL_MS = 60_000;

type Circumstances = {readonly currentTime: number; readonly accessToken?: string | null};

const keyOf = ({method, body}: AnyRequest, url: string): string => `${method} ${url} ${body ?? ''}`;

export const findCachedAnswer = (
  {owner, byRequest}: CachedAnswers,
  request: AnyRequest,
  url: string,
  {currentTime, accessToken}: Circumstances,
): Response | undefined => {
  if (!request.queryOptions?.useCache || request.method !== EHTTPMethod.GET) return undefined;
  const kept = byRequest.get(keyOf(request, url));
  return kept && kept.until > currentTime && owner === (accessToken ?? undefined) ? kept.response : undefined;
};

const isCacheable = ({queryOptions: {ttl, useCache} = {}}: AnyRequest): boolean => Boolean(ttl ?? useCache);

/**
 * Finds a running request of the same customer for the same URL, if its response will be cached. A normal
 * request never waits for a low-priority one (`isLowPriority`).
 */
export const findSameRequest = (
  pending: ReadonlyMap<number, Pending>,
  request: AnyRequest,
  url: string,
  {accessToken}: Pick<Circumstances, 'accessToken'>,
): number | undefined => {
  if (!request.queryOptions?.useCache || request.method !== EHTTPMethod.GET) return undefined;
  for (const [ticket, {request: other, sent}] of pending) {
    if (other.isLowPriority && !request.isLowPriority) continue;
    const isSame = sent && isCacheable(other) && keyOf(other, sent.url) === keyOf(request, url);
    if (isSame && sent.accessToken === (accessToken ?? undefined)) return ticket;
  }
  return undefined;
};

export const cacheAnswer = (
  answers: CachedAnswers,
  {request, sent}: Pending,
  response: Response,
  {currentTime, accessToken}: Circumstances,
): CachedAnswers => {
  const {ttl, useCache} = request.queryOptions ?? {};
  const lifetime = ttl ?? (useCache ? DEFAULT_TTL_MS : 0);
  const owner = accessToken ?? undefined;
  if (!sent || lifetime <= 0 || request.method !== EHTTPMethod.GET || sent.accessToken !== owner)
    return answers;
  const fresh =
    answers.owner === owner ? [...answers.byRequest].filter(([, kept]) => kept.until > currentTime) : [];
  const entry = [keyOf(request, sent.url), {response, until: currentTime + lifetime}] as const;
  return {owner, byRequest: new Map([...fresh, entry])};
};
