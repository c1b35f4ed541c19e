import type {SaleSource} from './ids';
import type {AttachQuery, Benefit, Offer} from './server';

/** How often each badge was seen, by the key of its benefit. */
export type BadgeCounters = Readonly<Record<string, number>>;

type Return = {
  readonly query: AttachQuery;
  /** What it waits for: somebody signed in and known, the subscription as it stands, or the attaching of the new one. */
  readonly step: 'CUSTOMER' | 'INFO' | 'ATTACH';
};

type Common = {
  /** Where the sale was opened; nothing while it wasn't. */
  readonly source?: SaleSource | undefined;
  /** Runs from the payment page's link until it is known what came of the payment. */
  readonly returned?: Return | undefined;
  readonly badgeCounters: BadgeCounters | null;
  /** Whether the badge of each benefit shows. */
  readonly badges: readonly boolean[];
};

export type OfferState = Common & {
  readonly type: 'LOADED' | 'LOADING_BILLING_DATA' | 'LOADED_BILLING_DATA';
  readonly offer: Offer;
};
export type ErrorState = Common & {readonly type: 'ERROR'; readonly errorType?: string | undefined};
export type State =
  (Common & {readonly type: 'INITIAL' | 'LOADING' | 'UNAVAILABLE'}) | OfferState | ErrorState;

export const initialState: State = {type: 'INITIAL', badgeCounters: null, badges: []};

export const hasDataPrimeState = (state: State): state is OfferState => 'offer' in state;

/** Only what lasts from one offer to the next. */
export const commonOf = ({source, returned, badgeCounters, badges}: State): Common => ({
  source,
  returned,
  badgeCounters,
  badges,
});

export const isFailed = (query: AttachQuery | undefined): boolean =>
  query?.olvaPrimeSubscriptionState === 'failed';

/** After a failed payment the offer stays as it was. */
export const isReturnRunning = ({returned}: State): boolean =>
  Boolean(returned) && !isFailed(returned?.query);

const SUBSCRIPTION_UNAVAILABLE_ERRORS: readonly unknown[] = ['fetch-auth-token-error'];
const ERRORS_WITH_HIDDEN_REFRESH_BUTTON: readonly unknown[] = [
  'offer-broken',
  // As the first offer names them.
  'offer_unavailable',
  'offer_broken',
  'subscription_ready',
];

/** Which texts the failed page has, and whether trying again can help. */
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

/** Each time that the offer is shown counts; badges that were seen often enough go. */
export const countBadges = (
  before: BadgeCounters,
  benefits: readonly Benefit[],
): {readonly badges: readonly boolean[]; readonly badgeCounters: BadgeCounters} => {
  const badgeCounters = {...before};
  const badges = benefits.map(({title, badgeTitle}) => {
    if (!badgeTitle) return false;
    const key = getCharCodeSum(title + badgeTitle);
    // Two with the same words are one badge, seen once.
    const count = (before[key] ?? 0) + 1;
    badgeCounters[key] = count;
    return count <= BENEFIT_MAX_VIEWS_COUNT;
  });
  return {badges, badgeCounters};
};
