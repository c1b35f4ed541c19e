import type {Effects} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {hasPages} from '@lmco/utils-paginator';
import type {PromotionItem} from './server';
import type {State} from './state';
import {selectBanners} from './state';

/** Reports a row that has received banners to show. */
export const makeTrackEventPromoMaintenanceLandingRendered = (
  state: Pick<State, 'promotions'>,
  name: string | undefined,
): Effects =>
  hasPages(state.promotions)
    ? publicAnalyticsApi.trackEvent({
        eventName: 'Promo Maintenance Landing Rendered',
        eventData: {name, banners: selectBanners(state).map(({id}) => id)},
      })
    : none();

export const trackBannersViewed = (banners: readonly PromotionItem[], source: string | undefined): Effects =>
  publicAnalyticsApi.trackEvent({
    eventName: 'Promo Banners Shelf Viewed',
    eventData: {source, banners: banners.map(({id}) => id)},
  });

export const trackBannerClicked = (
  {id, title, promoCode, navigationLink}: PromotionItem,
  place: object,
): Effects =>
  publicAnalyticsApi.trackEvent({
    eventName: 'Promo Banner Clicked',
    eventData: {bannerId: id, title, coupon: promoCode, link: navigationLink, ...place},
  });
