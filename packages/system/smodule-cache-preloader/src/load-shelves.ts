import type {Effects, Env} from '@lmco/core-runtime';
import {NAVIGATION_NOT_INITIALED} from '@lmco/core-runtime';
import {Paths, publicHttpApi} from '@lmco/smodule-http';
import {FINISH_LOADING, ShelvesHttpSchema} from '@lmco/smodule-shelves';
import {cachePreloaderPublicApi} from './api';
import type {ShelvesParams} from './messages';

/** Loads the shelves of the main screen for an address. A preloaded response can be used. */
export const makeLoadShelves = ({
  env,
  requestId,
  shippingAddress: {lat, lon},
  previousRequestId,
  isForced = false,
}: {
  readonly env: Pick<Env, 'id' | 'currentRoute'>;
  readonly requestId: string;
  readonly shippingAddress: ShelvesParams;
  /** The running request that this one replaces. */
  readonly previousRequestId?: string | undefined;
  /** Ignores responses that were loaded earlier. */
  readonly isForced?: boolean;
}): readonly Effects[] => [
  ...(previousRequestId ? [publicHttpApi.abort(previousRequestId)] : []),
  cachePreloaderPublicApi.updateShelvesRequestParams({lat, lon}),
  publicHttpApi.get({
    path: Paths.shelves({lat, lon}),
    headers: {screenName: env.currentRoute?.name ?? NAVIGATION_NOT_INITIALED},
    invoker: {moduleId: env.id, resultMsg: FINISH_LOADING},
    requestId,
    extra: requestId,
    schema: ShelvesHttpSchema,
    ...(!isForced && {queryOptions: {useCache: true}}),
  }),
];
