/** The places in the app with recommendations. The values are used in flags, parameters and requests. */
export const RecommendationsPlace = {
  Cart: 'cart',
  Main: 'main',
  Substitute: 'substitute',
  Complementary: 'complementary',
  SimilarScreen: 'SimilarScreen',
  ZeroCart: 'zeroCart',
  ProductCard: 'product_card',
  Catalog: 'CATALOG',
  MainMainPage: 'mainmain_page',
  CartBeforeCheckout: 'cart_before_checkout',
  Order: 'ORDER_COMPLETED_PAGE',
} as const;
export type RecommendationsPlace = (typeof RecommendationsPlace)[keyof typeof RecommendationsPlace];

/** The largest number of products in a block, on all its pages together. */
export const MAX_RECOMMENDATION_IN_BLOCK = 51;
export const MAX_RECOMMENDATION_PER_PAGE = 12;
