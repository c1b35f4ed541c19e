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
  /** Called when the customer looks at the parcels. */
  readonly onShown: (claims: ClaimHistory) => Update<ClaimHistory>;
  readonly isOffered: () => boolean;
  readonly ClaimHistoryList: ComponentType;
};

let part: ClaimsPart | undefined;

// The parcels register their list from their `register.ts`. It is shown in the second tab.
export const regClaimHistory = (claims: ClaimsPart): void => {
  part = claims;
};

export const findClaimHistory = (): ClaimsPart | undefined => (part?.isOffered() ? part : undefined);

export const initClaimHistory = (env: Env): Update<ClaimHistory> =>
  part?.init(env) ?? next({type: PaginationType.EMPTY, needToSendAnalyticsOnFocus: false});

export const showClaimHistory = (claims: ClaimHistory): Update<ClaimHistory> =>
  part?.onShown(claims) ?? next(claims);
