/** First path fragments of the links with typed parameters. */
export const TYPED_KINDS = [
  'cart',
  'chat',
  'checkout',
  'favorites',
  'history_notifications',
  'loyalty_registration',
  'multi_search',
  'multisearch_promo',
  'notification_consents',
  'olva_prime',
  'order',
  'profile',
  'referral',
  'restaurant_products',
  'restaurant_retailers',
  'restaurants',
  'retailer',
  'retailer_selection',
  'shipments',
  'yours_promocodes',
] as const;

export const WEB_VIEW_KIND = 'web_view';

/** Categories with a higher bonus are shown on the screen of the bonuses. */
export const BONUS_CATEGORIES_KIND = 'loyalty_favourite_category';

/** Links that are short forms of other links. */
export const SHORT_KINDS = ['category', 'product', 'product_v2', BONUS_CATEGORIES_KIND];
