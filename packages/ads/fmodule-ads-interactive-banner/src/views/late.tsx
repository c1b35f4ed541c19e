import {late} from '@lmco/core-runtime/views';

/** Few advertisements are one: its code comes with the first. */
export const AdsInteractiveBanner = late(
  async () => (await import('./interactive-banner')).AdsInteractiveBanner,
);
