import {isNil} from '@lmco/core-utils';
import type {AnalyticsClient, TrackEvent} from './services/client';
import {BannerSource, BannerTypes} from './sources/products';

type Data = Readonly<Record<string, unknown>>;

type Banner = {
  readonly id: number | string;
  readonly campaignId?: number | string | null;
  readonly nativeAdTypeId?: number | string | null;
  readonly categoryId?: number | string | null;
  readonly externalUrl?: string | null;
};

type ShownBanner = {readonly banner: Banner; readonly index: number};

const describeBanner = ({banner, index}: ShownBanner): Data => ({
  campaignId: banner.campaignId,
  adId: banner.id,
  bannerType: banner.externalUrl ? BannerTypes.Link : BannerTypes.Promo,
  nativeAdTypeId: banner.nativeAdTypeId,
  source: isNil(banner.categoryId) ? BannerSource.Main : BannerSource.Category,
  sourceType: banner.categoryId || '',
  bannerPosition: index + 1,
});

/** Makes banner events from data that the caller has prepared. */
export const bannersEventsCreator = (trackEvent: TrackEvent) => ({
  bannerClicked: (data: Data): void => trackEvent('Banner Clicked', data),
  bannerViewed: (data: Data): void => trackEvent('Banner Viewed', data),
});

export const bannerEventsCreator = ({
  analyticsClient,
}: {
  readonly analyticsClient: Pick<AnalyticsClient, 'trackEvent'>;
}) => {
  const {bannerClicked, bannerViewed} = bannersEventsCreator(analyticsClient.trackEvent);
  return {
    bannerClicked: (banner: ShownBanner): void => bannerClicked(describeBanner(banner)),
    bannerViewed: (banner: ShownBanner): void => bannerViewed(describeBanner(banner)),
  };
};

export const catalogEventCreator = (trackEvent: TrackEvent) => ({
  categoryViewed: (data: Data): void => trackEvent('Category Viewed', data),
  categoryShowed: (data: Data): void => trackEvent('Category Showed', data),
  catalogOpenFromHome: (): void => trackEvent('Catalogue Opened'),
  allCategoryClicked: (data: Data): void => trackEvent('All Categories Clicked', data),
});
