import type {Env, Update} from '@lmco/core-runtime';
import {next} from '@lmco/core-runtime';
import type {PaginationState} from '@lmco/utils-paginator';
import {PaginationType} from '@lmco/utils-paginator';
import type {ComponentType} from 'react';

/** The parcels that the customer has sent. */
export type ClaimHistory = PaginationState<readonly unknown[]> & {
  readonly needToSendAnalyticsOnFocus: boolean;
};

type ClaimsPart = {
  readonly init: (env: Env) => Update<ClaimHistory>;
  readonly ClaimHistoryList: ComponentType;
};

let part: ClaimsPart | undefined;

// Awaits its feature: fmodule-daas-claim-history. It registers its list in its register.ts; until then there is no
// second tab.
export const regClaimHistory = (claims: ClaimsPart): void => {
  part = claims;
};

export const findClaimHistory = (): ClaimsPart | undefined => part;

export const initClaimHistory = (env: Env): Update<ClaimHistory> =>
  part?.init(env) ?? next({type: PaginationType.EMPTY, needToSendAnalyticsOnFocus: false});
