import {getFullConfig} from '@lmco/smodule-app-config';

export const promoId = 976;
export const bannerAnalyticName = 'Бесплатная доставка в пункт выдачи';

export type BannerPicture = {
  readonly uri: string;
  /** Width divided by height. */
  readonly aspectRatio: number;
};

export type BannerLinks = {
  readonly [Place in 'landing' | 'cartDelivery' | 'cartPickup' | 'productJob']?: BannerPicture | undefined;
};

export const selectBannerLinks = (): BannerLinks | undefined =>
  getFullConfig()?.mobileExtend.pickupPointBanners;

/** Sizes of the banners for analytics, by the screen that shows them. */
const BANNER_SIZES = {
  cart_page: 's',
  main_page: 'm',
  store_filtered_page: 's',
  pickup_filtered_page: 'l',
  checkout_page: 's',
  home_page: 'm',
} as const;
export type BannerSource = keyof typeof BANNER_SIZES;

export const describeBanner = (source: BannerSource) => ({
  source,
  promoId,
  position: 1,
  size: BANNER_SIZES[source],
  name: bannerAnalyticName,
});
