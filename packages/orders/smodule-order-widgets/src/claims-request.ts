import type {Effects, Env, MessageOf, Update} from '@lmco/core-runtime';
import {next} from '@lmco/core-runtime';
import {endpoint, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {ZodActiveClaimsResponse} from '@lmco/utils-claims';
import type {ActiveClaims} from './active-claims';
import {activeClaimMsgs} from './active-claims';

export const fetchActiveClaims = (env: Pick<Env, 'id'>): Effects =>
  publicHttpApi.get({
    path: endpoint`daas/claims/active`,
    schema: {key: 'DaasActiveClaims', shape: ZodActiveClaimsResponse},
    replacesPrevious: true,
    isLowPriority: true,
    invoker: {moduleId: env.id, resultMsg: activeClaimMsgs.RECEIVED.type},
  });

/** A failure doesn't remove the known parcels. */
export const updateActiveClaims = (
  {data: answer}: MessageOf<typeof activeClaimMsgs>,
  claims: ActiveClaims | undefined,
): Update<ActiveClaims> => {
  const read = readAnswer(answer);
  return next({isLoading: false, data: read.ok ? {claims: read.success.data} : claims?.data});
};
