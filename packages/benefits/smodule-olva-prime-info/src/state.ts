import type {Subscriber} from '@lmco/core-runtime';
import type {OlvaPrimeSubscriptionAnswer, SubscriptionKind} from './server';

export type OlvaPrimeSubscription = {
  readonly active: boolean;
  readonly packetName?: SubscriptionKind | undefined;
  readonly expiredDate?: string | undefined;
  /** A line about the end, ready to be shown. */
  readonly expirationSubtitle?: string | undefined;
};

export type State = {
  readonly type: 'LOADING' | 'LOADED' | 'ERROR';
  readonly subscribers: readonly Subscriber[];
  readonly olvaPrimeSubscription?: OlvaPrimeSubscription;
  readonly isAwaited?: boolean | undefined;
  readonly controlLink?: string;
};

export type OlvaPrimePublicState = {
  readonly isError: boolean;
  readonly isLoaded: boolean;
  readonly isOlvaPrimeSubscriptionActive: boolean;
  /** It is paid for, and hasn't begun yet. */
  readonly isAwaited: boolean;
  readonly packetName: SubscriptionKind;
  readonly expiredDate: string;
  readonly expirationSubtitle: string;
  readonly controlLink?: string | undefined;
};

export const getOlvaPrimeSubscriptionFromPrimeServiceResponse = ({
  data: {subscription},
}: OlvaPrimeSubscriptionAnswer): OlvaPrimeSubscription => ({
  active: subscription !== undefined,
  packetName: subscription?.kind?.toLowerCase() as SubscriptionKind | undefined,
  expiredDate: subscription?.expiresAt,
  expirationSubtitle: subscription?.expirationSubtitle,
});

export const selectPublicState = ({
  type,
  olvaPrimeSubscription: subscription,
  isAwaited = false,
  controlLink,
}: State): OlvaPrimePublicState => ({
  isError: type === 'ERROR',
  isLoaded: type === 'LOADED',
  isOlvaPrimeSubscriptionActive: subscription?.active ?? false,
  isAwaited,
  packetName: subscription?.packetName ?? 'prime_basic',
  expiredDate: subscription?.expiredDate ?? '',
  expirationSubtitle: subscription?.expirationSubtitle ?? '',
  controlLink: controlLink || undefined,
});
