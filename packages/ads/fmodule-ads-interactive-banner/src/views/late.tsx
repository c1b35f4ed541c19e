import {lateComponent} from '@lmco/core-runtime/views';

/** Loaded lazily, because few ads are interactive. */
export const AdsInteractiveBanner = lateComponent(
  async () => (await import('./interactive-banner')).AdsInteractiveBanner,
);
