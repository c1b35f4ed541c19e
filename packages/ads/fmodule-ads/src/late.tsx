import {lateComponent} from '@lmco/core-runtime/views';

// Everything here loads lazily, so that screens don't wait for the code of their ads.

/** Banners among the shelves of the main page. */
export const AdsBannerWrapper = lateComponent(async () => (await import('./main-banner')).AdsBannerWrapper);

/** A placement that runs as long as this component is mounted. */
export const StandaloneAdsModule = lateComponent(
  async () => (await import('./standalone')).StandaloneAdsModule,
  ({SkeletonComponent}) => (SkeletonComponent ? <SkeletonComponent /> : null),
);

/** A shelf of advertised products among the shelves of the main page. */
export const AdsShelfWrapper = lateComponent(async () => (await import('./shelf/main-shelf')).AdsMainShelf);

/**
 * A bottom sheet with an ad above the screen that contains this component. It loads after the screen's main
 * content.
 */
export const AdsPageSheet = lateComponent(
  async () => (await import('./sheet/views/page-sheet')).AdsPageSheet,
);

/** Opens a bottom sheet whose module the screen runs itself. */
export const AdsBottomSheetTrigger = lateComponent(
  async () => (await import('./sheet/views/trigger')).AdsBottomSheetTrigger,
);
