/** Where in the app goods are recommended. The values travel in flags, parameters and requests. */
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

/** One block holds no more, however many pages it has. */
export const MAX_RECOMMENDATION_IN_BLOCK = 51;
export const MAX_RECOMMENDATION_PER_PAGE = 12;
