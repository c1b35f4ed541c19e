import {publicAnalyticsApi} from '@lmco/smodule-analytics';

type PlacementData = {
  /** Name of the place in analytics. */
  readonly source?: string | undefined;
  readonly categoryId?: number | string | undefined;
  readonly orderId?: number | string | undefined;
  /** Position of the placement on its screen. */
  readonly placementPosition?: number | undefined;
};

export type BannerEvent = PlacementData & {
  readonly assetId: string;
  readonly impressionId: string;
  /** Position in the carousel, from 1. */
  readonly bannerPosition?: number | undefined;
  readonly nextPageUrl: string;
  readonly isVideo: boolean;
};

const toText = (id: number | string | undefined) => (id === undefined ? undefined : String(id));

const toEventData = ({categoryId, orderId, ...banner}: BannerEvent) => ({
  ...banner,
  sourceIdentifier: toText(categoryId ?? orderId),
});

export const trackAdsBannerViewedEffect = (banner: BannerEvent) =>
  publicAnalyticsApi.trackEvent({
    eventName: 'Ads Banner Viewed',
    eventData: {...toEventData(banner), hasNextPageUrl: banner.nextPageUrl !== ''},
  });

export const trackAdsBannerClickedEffect = (banner: BannerEvent) =>
  publicAnalyticsApi.trackEvent({eventName: 'Ads Banner Clicked', eventData: toEventData(banner)});

/** Tracks a press on the ad label, which shows the advertiser. */
export const trackAdsBannerInfoClickedEffect = ({
  categoryId,
  orderId,
  nextPageUrl: _url,
  ...banner
}: BannerEvent) =>
  publicAnalyticsApi.trackEvent({
    eventName: 'Ads Banner Info Clicked',
    eventData: {...banner, sourceIdentifier: categoryId ?? orderId},
  });

export const trackAdsPlacementViewedEffect = ({
  placementId,
  source,
  categoryId,
  orderId,
  placementPosition,
}: PlacementData & {readonly placementId: string}) =>
  publicAnalyticsApi.trackEvent({
    eventName: 'Ads Placement Viewed',
    eventData: {placementId, source, sourceIdentifier: toText(categoryId ?? orderId), placementPosition},
  });
