import {late} from '@lmco/core-runtime/views';

/** Loaded lazily, because few ads are interactive. */
export const AdsInteractiveBanner = late(
  async () => (await import('./interactive-banner')).AdsInteractiveBanner,
);
