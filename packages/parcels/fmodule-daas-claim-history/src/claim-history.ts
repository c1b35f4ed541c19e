import type {MessageOf, Update} from '@lmco/core-runtime';
import {m, next, pair} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {DAAS_FLOW_ENABLED, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import type {PaginationState} from '@lmco/utils-paginator';
import {PaginationType} from '@lmco/utils-paginator';

/** What the order history stores about the tab with the claims. The list in it has its own state. */
export type ClaimHistory = PaginationState<readonly unknown[]> & {
  readonly needToSendAnalyticsOnFocus: boolean;
};

export const claimHistoryMsgs = m.messages({
  /** The customer has opened the tab with the claims. */
  claimHistoryFocused: m.payload('void'),
});

export const initClaimHistory = (): Update<ClaimHistory> =>
  next({type: PaginationType.EMPTY, needToSendAnalyticsOnFocus: false});

export const updateClaimHistory = (
  _: MessageOf<typeof claimHistoryMsgs>,
  state: ClaimHistory,
): Update<ClaimHistory> =>
  pair(state, publicAnalyticsApi.trackEvent({eventName: 'Daas Order History Loaded', eventData: {}}));

/** Whether the order history has a second tab with claims. */
export const isClaimHistoryOffered = (): boolean =>
  publicFeatureFlagsApi.getFeatureState(DAAS_FLOW_ENABLED)[0].enabled;
