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
  /** The customer looks at them. */
  readonly onShown: (claims: ClaimHistory) => Update<ClaimHistory>;
  readonly isOffered: () => boolean;
  readonly ClaimHistoryList: ComponentType;
};

let part: ClaimsPart | undefined;

// Parcels register their list in their register.ts: it is the second tab.
export const regClaimHistory = (claims: ClaimsPart): void => {
  part = claims;
};

export const findClaimHistory = (): ClaimsPart | undefined => (part?.isOffered() ? part : undefined);

export const initClaimHistory = (env: Env): Update<ClaimHistory> =>
  part?.init(env) ?? next({type: PaginationType.EMPTY, needToSendAnalyticsOnFocus: false});

export const showClaimHistory = (claims: ClaimHistory): Update<ClaimHistory> =>
  part?.onShown(claims) ?? next(claims);
