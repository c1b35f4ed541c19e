import type {Subscriber} from '@lmco/core-runtime';
import type {AttachQuery} from './server';

export type WaitState = {
  readonly type: 'IDLE' | 'PENDING_SUBSCRIPTION' | 'CHECKING_SUBSCRIPTION' | 'PRIME_APPLIED';
  /** What is tried again at each check; nothing while nothing is awaited. */
  readonly query: AttachQuery | null;
  /** Whether the subscription itself has been asked for: only that answer ends a check. */
  readonly isAsked: boolean;
  readonly subscribers: readonly Subscriber[];
};

export const isWaitingOlvaPrimeSubscription = (state: Pick<WaitState, 'type'> | undefined): boolean =>
  state?.type === 'PENDING_SUBSCRIPTION' || state?.type === 'CHECKING_SUBSCRIPTION';
