/** The features that a hint introduces to customers who see them for the first time. */
export const EFeatureOnboarding = {
  LOYALTY_ACCRUALS_AT_ORDER_HISTORY: 'loyalty_accruals_at_order_history',
  OV_LOYALTY: 'ov_loyalty',
  PICKUP_HERE_I_COME: 'pickup_here_i_come',
  B2B_PROFILE: 'b2b_profile',
  PROMO_ENTRY_POINT: 'promo_entry_point',
  PICKUP_MAP: 'PICKUP_MAP',
  CART_RETAILER_SEARCH: 'CART_RETAILER_SEARCH',
  PROFILE_REFUNDS: 'PROFILE_REFUNDS',
  RTE_POPULAR_PRODUCTS_CAROUSEL: 'RTE_POPULAR_PRODUCTS_CAROUSEL',
  DELIVERY_FOR_OLVA_VEKTO: 'DELIVERY_FOR_OLVA_VEKTO',
  REDESIGN_WIDGETS: 'REDESIGN_WIDGETS',
  MORE_BTN_JOBS: 'MORE_BTN_JOBS',
  SHARE_CART: 'SHARE_CART',
  NOTIFICATION_BELL: 'notification_bell',
  SEARCH_MULTIRETAIL: 'search_multiretail',
} as const;
export type FeatureOnboarding = (typeof EFeatureOnboarding)[keyof typeof EFeatureOnboarding];

/** Hints whose marks are kept in memory only, so they can appear again after a restart. */
export const NonPermanentOnboardings: readonly FeatureOnboarding[] = [
  EFeatureOnboarding.RTE_POPULAR_PRODUCTS_CAROUSEL,
];
