import type {Subscriber} from '@lmco/core-runtime';

export type WaitState = {
  readonly type: 'IDLE' | 'PENDING_SUBSCRIPTION' | 'CHECKING_SUBSCRIPTION' | 'PRIME_APPLIED';
  readonly subscribers: readonly Subscriber[];
};

export const isWaitingOlvaPrimeSubscription = (state: Pick<WaitState, 'type'> | undefined): boolean =>
  state?.type === 'PENDING_SUBSCRIPTION' || state?.type === 'CHECKING_SUBSCRIPTION';
