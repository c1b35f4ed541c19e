import type {Effects, Env} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {BadgesData, Product} from '@lmco/smodule-products';
import {getProductOperationsAnalytics} from '@lmco/smodule-products';
import type {ProductAnalyticsParams} from '../params';
import {getProductStackNavigationDepth} from '../stack';
import type {Flags} from './ids';

type Params = Readonly<Record<string, unknown>>;

export const track = (eventName: string, eventData: Params): Effects =>
  publicAnalyticsApi.trackEvent({eventName, eventData});

/**
 * The previous screens use different keys for a search, a category and an ad. Events have one field for all
 * of them.
 */
export const getAnalyticsSourceIdentifier = ({sourceIdentifier}: ProductAnalyticsParams): string => {
  const value = typeof sourceIdentifier === 'object' ? Object.values(sourceIdentifier)[0] : sourceIdentifier;
  return value === undefined || value === null ? '' : String(value);
};

const NO_SOURCE: ProductAnalyticsParams = {source: ''};

export const getAnalyticParams = ({flags: {params}}: Env<Flags>): ProductAnalyticsParams =>
  params.analyticsParams ?? NO_SOURCE;

/** Tracks how the customer leaves the screen. */
export const trackLeaving = (eventName: string, env: Env<Flags>): Effects => {
  const analyticParams = getAnalyticParams(env);
  return track(eventName, {
    depth: getProductStackNavigationDepth(env),
    productSku: analyticParams.productSku,
    source: analyticParams.source,
    sourceIdentifier: getAnalyticsSourceIdentifier(analyticParams),
  });
};

/** Analytics parameters for products that are added to the cart on this screen. */
export const getCartAnalytics = (product: Product, badges: BadgesData | undefined, env: Env<Flags>) => {
  const {index, label, isFromMultiProductScreen = false} = env.flags.params;
  const params = getAnalyticParams(env);
  return getProductOperationsAnalytics(
    product,
    badges,
    {...params, index: params.index ?? index, sourceIdentifier: getAnalyticsSourceIdentifier(params)},
    isFromMultiProductScreen,
    label ? true : undefined,
  );
};
