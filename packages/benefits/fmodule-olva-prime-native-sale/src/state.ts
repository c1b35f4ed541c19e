import type {SaleSource} from './ids';
import type {AttachQuery, Benefit, Offer} from './server';

/** The number of times that each badge was seen, by the key of its benefit. */
export type BadgeCounters = Readonly<Record<string, number>>;

type PaymentReturn = {
  readonly query: AttachQuery;
  /**
   * What the return waits for: a known customer, the current subscription, or the activation of the new one.
   */
  readonly step: 'CUSTOMER' | 'INFO' | 'ATTACH';
};

type SharedFields = {
  /** Where the sale was opened, or `undefined` if it wasn't. */
  readonly source?: SaleSource | undefined;
  /** Set from the payment page's link until the result of the payment is known. */
  readonly returned?: PaymentReturn | undefined;
  readonly badgeCounters: BadgeCounters | null;
  /** Whether the badge of each benefit is shown. */
  readonly badges: readonly boolean[];
};

export type OfferState = SharedFields & {
  readonly type: 'LOADED' | 'LOADING_BILLING_DATA' | 'LOADED_BILLING_DATA';
  readonly offer: Offer;
};
export type ErrorState = SharedFields & {readonly type: 'ERROR'; readonly errorType?: string | undefined};
export type State =
  (SharedFields & {readonly type: 'INITIAL' | 'LOADING' | 'UNAVAILABLE'}) | OfferState | ErrorState;

export const initialState: State = {type: 'INITIAL', badgeCounters: null, badges: []};

export const hasDataPrimeState = (state: State): state is OfferState => 'offer' in state;

/** Returns only the fields that are kept from one offer to the next. */
export const pickSharedFields = ({source, returned, badgeCounters, badges}: State): SharedFields => ({
  source,
  returned,
  badgeCounters,
  badges,
});

export const isFailed = (query: AttachQuery | undefined): boolean =>
  query?.olvaPrimeSubscriptionState === 'failed';

/** Whether the result of a payment is awaited. After a failed payment, the offer stays as it was. */
export const isPaymentResultPending = ({returned}: State): boolean =>
  Boolean(returned) && !isFailed(returned?.query);

const SUBSCRIPTION_UNAVAILABLE_ERRORS: readonly unknown[] = ['fetch-auth-token-error'];
const ERRORS_WITH_HIDDEN_REFRESH_BUTTON: readonly unknown[] = [
  'offer-broken',
  // Names from the first version of the offer.
  'offer_unavailable',
  'offer_broken',
  'subscription_ready',
];

/** Returns which texts the error screen has, and whether a retry can help. */
export const selectPrimeNativeSaleError = ({errorType}: ErrorState) =>
  ({
    content: SUBSCRIPTION_UNAVAILABLE_ERRORS.includes(errorType)
      ? 'subscriptionUnavailableErrorContent'
      : 'errorContent',
    canRefresh: !ERRORS_WITH_HIDDEN_REFRESH_BUTTON.includes(errorType),
  }) as const;

const BENEFIT_MAX_VIEWS_COUNT = 3;

const getCharCodeSum = (text: string): string => {
  let sum = 0;
  for (let i = 0; i < text.length; i++) sum += text.charCodeAt(i);
  return String(sum);
};

/** Counts one more view of each badge, and hides badges that were seen often enough. */
export const countBadgeViews = (
  before: BadgeCounters,
  benefits: readonly Benefit[],
): {readonly badges: readonly boolean[]; readonly badgeCounters: BadgeCounters} => {
  const badgeCounters = {...before};
  const badges = benefits.map(({title, badgeTitle}) => {
    if (!badgeTitle) return false;
    const key = getCharCodeSum(title + badgeTitle);
    // Two badges with the same text count as one, so both start from the count before this view.
    const count = (before[key] ?? 0) + 1;
    badgeCounters[key] = count;
    return count <= BENEFIT_MAX_VIEWS_COUNT;
  });
  return {badges, badgeCounters};
};
