import type {AdsBannerData} from '@lmco/fmodule-ads-banners';
import type {Placement} from '@lmco/smodule-ads-root';
import {
  convertBannerItem,
  convertBigBannerItem,
  convertHeroBannerItem,
  convertOnboardingItem,
  convertPromoBlockItem,
  convertVideoItem,
  getAspectRatio,
} from './convert';
import type {Content, ContentType} from './state';

const getContentType = (creative: AdsBannerData): ContentType => {
  if (creative.vastURL) return 'video';
  if (creative.promoBlockTitle) return 'promo-block';
  return creative.offerData ? 'big-banners' : 'banners';
};

/** Converts the creatives of a placement. Only those of the same kind as the first one are shown. */
export const makeContent = (
  placement: Placement,
  creatives: readonly AdsBannerData[],
): Content | undefined => {
  const [first] = creatives;
  if (!first) return undefined;
  if (placement === 'HERO_BANNER')
    return {contentType: 'hero-banner', items: creatives.map(convertHeroBannerItem)};
  if (placement === 'ONBOARDING_STORIES')
    return {contentType: 'onboarding', items: creatives.map(convertOnboardingItem)};
  const kind = getContentType(first);
  const sameKind = creatives.filter(creative => getContentType(creative) === kind);
  switch (kind) {
    case 'video':
      return {contentType: kind, items: [convertVideoItem(first)]};
    case 'promo-block':
      return {contentType: kind, items: sameKind.map(convertPromoBlockItem)};
    case 'big-banners':
      return {contentType: kind, items: sameKind.map(convertBigBannerItem)};
    default:
      return {
        contentType: 'banners',
        items: sameKind.map(convertBannerItem),
        aspectRatio: sameKind.map(({size}) => getAspectRatio(size)).find(Boolean),
      };
  }
};
