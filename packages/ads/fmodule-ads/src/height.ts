import {StyleRuntime} from '@lmco/core-theme';
import {DEFAULT_VIDEO_HEIGHT, PERF_VIDEO_BOTTOM_BLOCK_HEIGHT} from '@lmco/fmodule-ads-video-banner';
import {BIG_BANNER_HEIGHT} from './big-banner-sizes';
import type {State} from './state';
import {hasContent} from './state';

/** Sum of the left and right margins of a banner. */
const BANNER_MARGINS = 24;
const VIDEO_MARGINS = 32;
/** Height including the address, on a screen that is `HERO_WIDTH` wide. */
const HERO_HEIGHT = 146;
const HERO_WIDTH = 375;
export const PROMO_BLOCK_HEIGHT = 88;

// Computed on each call, because a browser window can be resized.
export const getBannerWidth = (): number => StyleRuntime.screen.width - BANNER_MARGINS;
/** The banner reaches the top edge of the screen, so its height includes the status bar. */
export const getHeroBannerHeight = (): number =>
  StyleRuntime.insets.top +
  HERO_HEIGHT * (Math.round((StyleRuntime.screen.width / HERO_WIDTH) * 100) / 100 || 1);

const getHeight = (width: number, aspectRatio: number | undefined): number | undefined =>
  aspectRatio ? width / aspectRatio : undefined;

/** Returns the height of a placement. It is known before the images load. */
export const getAdsComponentHeight = (state: State): number => {
  if (!hasContent(state)) return state.type === 'LOADING' ? state.data.reservedHeight : 0;
  const {content} = state.data;
  switch (content.contentType) {
    case 'banners':
      return getHeight(getBannerWidth(), content.aspectRatio) ?? 0;
    case 'big-banners':
      return BIG_BANNER_HEIGHT;
    case 'hero-banner':
      return getHeroBannerHeight();
    case 'promo-block':
      return PROMO_BLOCK_HEIGHT;
    case 'onboarding':
      return StyleRuntime.screen.height;
    case 'video': {
      const [{aspectRatio, perfVideoData}] = content.items;
      const video = getHeight(StyleRuntime.screen.width - VIDEO_MARGINS, aspectRatio) ?? DEFAULT_VIDEO_HEIGHT;
      return video + (perfVideoData?.videoText ? PERF_VIDEO_BOTTOM_BLOCK_HEIGHT : 0);
    }
  }
};
