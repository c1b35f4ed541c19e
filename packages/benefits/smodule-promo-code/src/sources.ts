export const DiscountType = {PROMOTION_CODE: 'promotion_code', OLVA_LOYALTY: 'olva_loyalty'} as const;

const SOURCES_BY_PLACE: Readonly<Record<string, string>> = {
  incut_main: 'IncutBanner_Modal_Main',
  your_promocodes: 'YourPromocodes_Modal',
  notifications: 'YourPromocodes_Modal_notifications',
  deeplink: 'Deeplink_Modal',
  profile: 'YourPromocodes_Modal_profile',
  button_on_main: 'YourPromocodes_Modal_main',
  checkout: 'YourPromocodes_checkout',
  order_completed_vekto: 'YourPromocodes_Modal_thankyou',
  ads_modal_brand_screen: 'TaskCarousel_BrandScreen',
  ads_product_selection: 'AdsProductSelection',
  macro_promotion: 'PromoCodesCarousel',
  b2b_reg_first_company: 'B2BRegFirstCompany_AddingCompany',
  goals_banner: 'GoalsBanner',
  rte_main: 'PromocodeBanner_MainRte',
  referral_screen: 'ReferralScreen_Modal_YourPromocodes',
};

const SENSITIVE = 'sensitive';

/** Whether the ad is marked as sensitive. Its label is then an icon instead of a word. */
export const getIsAdsMarkerSensitive = (attribute: string | null | undefined): boolean =>
  attribute?.toLowerCase() === SENSITIVE;

/** Returns the analytics name of the place where a code was copied. */
export const getCouponCopiedSource = (place: string): string | undefined =>
  Object.hasOwn(SOURCES_BY_PLACE, place) ? SOURCES_BY_PLACE[place] : undefined;
