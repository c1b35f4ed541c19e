import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {ActiveClaim, ActiveClaimsPage} from '@lmco/utils-claims';

/** Parcels that are on their way, or that have just arrived. */
export type ActiveClaims = {
  readonly isLoading: boolean;
  /** `undefined` before the first response. */
  readonly data?: {readonly claims: readonly ActiveClaim[]} | undefined;
};

export const ACTIVE_CLAIM_MSG_PREFIX = 'active-claims';

export const activeClaimMsgs = m.messages(
  {RECEIVED: m.payload<HttpAnswer<ActiveClaimsPage>>()},
  ACTIVE_CLAIM_MSG_PREFIX,
);

export const hasClaimsLoadedData = (
  claims: ActiveClaims | undefined,
): claims is ActiveClaims & {readonly data: {readonly claims: readonly ActiveClaim[]}} =>
  claims?.data !== undefined;

export const isActiveClaimsLoading = (claims: ActiveClaims | undefined): boolean =>
  claims?.isLoading === true;

export const needToInitiallyLoadActiveClaims = (claims: ActiveClaims | undefined): boolean =>
  !hasClaimsLoadedData(claims) && !isActiveClaimsLoading(claims);
