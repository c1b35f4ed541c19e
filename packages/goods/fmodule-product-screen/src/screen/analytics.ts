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

/** Openers name a search, a category or an advertisement each by its own key; events have one for all. */
export const getAnalyticsSourceIdentifier = ({sourceIdentifier}: ProductAnalyticsParams): string => {
  const value = typeof sourceIdentifier === 'object' ? Object.values(sourceIdentifier)[0] : sourceIdentifier;
  return value === undefined || value === null ? '' : String(value);
};

const NOWHERE: ProductAnalyticsParams = {source: ''};

export const getAnalyticParams = ({flags: {params}}: Env<Flags>): ProductAnalyticsParams =>
  params.analyticsParams ?? NOWHERE;

/** What the events of leaving say. */
export const trackLeaving = (eventName: string, env: Env<Flags>): Effects => {
  const analyticParams = getAnalyticParams(env);
  return track(eventName, {
    depth: getProductStackNavigationDepth(env),
    productSku: analyticParams.productSku,
    source: analyticParams.source,
    sourceIdentifier: getAnalyticsSourceIdentifier(analyticParams),
  });
};

/** What the cart's events will say of this page. */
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
