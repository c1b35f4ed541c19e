import type {Subscriber} from '@lmco/core-runtime';
import type {OlvaPrimeSubscriptionAnswer, SubscriptionKind} from './server';

export type OlvaPrimeSubscription = {
  readonly active: boolean;
  readonly packetName?: SubscriptionKind | undefined;
  readonly expiredDate?: string | undefined;
  /** A text about the end of the subscription, ready to be shown. */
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
  /** A subscription is paid for, but hasn't started yet. */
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
