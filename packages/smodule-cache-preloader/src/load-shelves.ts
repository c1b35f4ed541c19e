import type {AnswerType, Effects, Env} from '@lmco/core-runtime';
import {answerType, NAVIGATION_NOT_INITIALED} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import type {HttpAnswer} from '@lmco/smodule-http';
import {Paths, publicHttpApi} from '@lmco/smodule-http';
import {cachePreloaderPublicApi} from './api';
import type {ShelvesParams} from './messages';

// Awaits its feature: smodule-shelves, which knows what the answer holds. Until then any answer passes.
const shelvesDto = {key: 'shelves_dto', shape: z.unknown()};
const FINISH_LOADING: AnswerType<HttpAnswer> = answerType('FINISH_LOADING');

/** Loads the shelves of the main page for an address; an answer that was loaded ahead serves as well. */
export const makeLoadShelves = ({
  env,
  requestId,
  shippingAddress: {lat, lon},
  previousRequestId,
}: {
  readonly env: Pick<Env, 'id' | 'currentRoute'>;
  readonly requestId: string;
  readonly shippingAddress: ShelvesParams;
  /** A load that this one takes the place of. */
  readonly previousRequestId?: string;
}): readonly Effects[] => [
  ...(previousRequestId ? [publicHttpApi.abort(previousRequestId)] : []),
  cachePreloaderPublicApi.updateShelvesRequestParams({lat, lon}),
  publicHttpApi.get({
    path: Paths.shelves({lat, lon}),
    headers: {screenName: env.currentRoute?.name ?? NAVIGATION_NOT_INITIALED},
    invoker: {moduleId: env.id, resultMsg: FINISH_LOADING},
    requestId,
    schema: shelvesDto,
    queryOptions: {useCache: true},
  }),
];
