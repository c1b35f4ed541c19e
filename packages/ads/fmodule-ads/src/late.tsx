import {late} from '@lmco/core-runtime/views';

// Pages come before their advertising, also their code does.

/** Among the shelves of the main page. */
export const AdsBannerWrapper = late(async () => (await import('./main-banner')).AdsBannerWrapper);

/** A placement that lives as long as this view. */
export const StandaloneAdsModule = late(
  async () => (await import('./standalone')).StandaloneAdsModule,
  ({SkeletonComponent}) => (SkeletonComponent ? <SkeletonComponent /> : null),
);

/** Advertised goods among the shelves of the main page. */
export const AdsShelfWrapper = late(async () => (await import('./shelf/main-shelf')).AdsMainShelf);

/** An advertiser's sheet over the page in which it stands. It comes once the page has what the customer came for. */
export const AdsPageSheet = late(async () => (await import('./sheet/views/page-sheet')).AdsPageSheet);

/** Opens a sheet that the page runs itself. */
export const AdsBottomSheetTrigger = late(
  async () => (await import('./sheet/views/trigger')).AdsBottomSheetTrigger,
);
