import type {History} from './history';
import type {UnreadCount} from './server';
import {SUMM_TYPE} from './server';

type Data = {
  readonly isConsentsBannerWasClosed: boolean;
  /** Whether the tooltip about the bell can be shown. */
  readonly isNotificationBellOnboardingEnabled: boolean;
  readonly history?: History | undefined;
};

export type State =
  | {readonly type: 'Idle' | 'Loading'; readonly data: Data}
  | {readonly type: 'Ready'; readonly data: Data & {readonly unreadsCount: number}};

export const makeInitState = (isNotificationBellOnboardingEnabled: boolean): State => ({
  type: 'Idle',
  data: {isConsentsBannerWasClosed: false, isNotificationBellOnboardingEnabled},
});
export const makeLoadingState = ({data}: State): State => ({type: 'Loading', data});
export const makeReadyState = ({data}: State, unreadsCount: number): State => ({
  type: 'Ready',
  data: {...data, unreadsCount},
});

export const getOverallCount = (unreads: readonly UnreadCount[]): number =>
  unreads.find(({notificationType}) => notificationType === SUMM_TYPE)?.count ??
  unreads.reduce((sum, {count}) => sum + count, 0);

/** Returns the last list, if there are no unread notifications. */
export const selectHistory = (state: State | undefined): History | undefined =>
  state?.type === 'Ready' && state.data.unreadsCount === 0 ? state.data.history : undefined;

export const selectHasUnreads = (state: State | undefined): boolean =>
  state?.type === 'Ready' && state.data.unreadsCount > 0;

export const selectIsNotificationBellOnboardingEnabled = (state: State | undefined): boolean =>
  state?.data.isNotificationBellOnboardingEnabled ?? false;
