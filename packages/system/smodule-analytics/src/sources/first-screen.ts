// The sources that the first screen uses. The others load later.

type ValueOf<Table> = Table[keyof Table];

/** Also sent to the server, as the source of a request for goals. */
export const EGoalsSources = {
  BalanceModal: 'balance_modal',
  BrandScreen: 'brand_screen',
  Deeplink: 'deeplink',
  MainMain: 'main_main',
  PostCheckout: 'post_checkout',
  Profile: 'profile',
  RestaurantMain: 'restaurant_main',
  RetailerMain: 'retailer_main',
  RteMainMain: 'rte_main_main',
} as const;
export type EGoalsSources = ValueOf<typeof EGoalsSources>;

export const EOlvaLoyaltyBalanceLoadedSource = {
  DeeplinkBalance: 'deeplink_balance',
  ProfileBonusesSection: 'profile_bonuses_section',
  OrderAccruals: 'order_accruals',
} as const;
export type EOlvaLoyaltyBalanceLoadedSource = ValueOf<typeof EOlvaLoyaltyBalanceLoadedSource>;

export const EOlvaLoyaltyEntryPoint = {Deeplink: 'deeplink', LkButton: 'lk_button'} as const;
export type EOlvaLoyaltyEntryPoint = ValueOf<typeof EOlvaLoyaltyEntryPoint>;

export const EStoryType = {
  Main: 'main',
  PromoMacroPage: 'promo_macro_page',
  BalanceModal: 'balance_modal',
} as const;
export type EStoryType = ValueOf<typeof EStoryType>;

export const EAddressSource = {
  firstLaunch: 'first_launch',
  shopSelection: 'shop_selection',
  mainPage: 'main_page',
  deeplink: 'deeplink',
  checkout: 'checkout',
  profile: 'profile',
  cart: 'cart',
} as const;
export type EAddressSource = ValueOf<typeof EAddressSource>;

export const EShopSelectionSource = {
  ALternativePricesBlock: 'alternative_prices_block',
  AddressSelection: 'address_selection',
  AppLaunch: 'app_launch',
  FavouritesBought: 'favourites_bought',
  FavouritesLiked: 'favourites_liked',
  FavouritesWishlist: 'favourites_wishlist',
  FromShelf: 'from_shelf',
  PickupButton: 'pickup_button',
} as const;
export type EShopSelectionSource = ValueOf<typeof EShopSelectionSource>;

export const ERetailerCardType = {Rte: 'rte', Small: 'small', Standard: 'standard'} as const;
export type ERetailerCardType = ValueOf<typeof ERetailerCardType>;

export const ETimeCheckSource = {
  HideSplash: 'hide_splash',
  MainPageLoad: 'main_page_load',
} as const;
export type ETimeCheckSource = ValueOf<typeof ETimeCheckSource>;

export const EAgeConfirmationCanceledSource = {
  AddProduct: 'add_product',
  CategoryOpen: 'category_open',
  Null: 'null',
  ProductOpen: 'product_open',
  RepeatOrder: 'repeat_order',
} as const;
export type EAgeConfirmationCanceledSource = ValueOf<typeof EAgeConfirmationCanceledSource>;

export const EAgeConfirmationCanceledType = {
  Add: 'add',
  Checkout: 'checkout',
  Show: 'show',
} as const;
export type EAgeConfirmationCanceledType = ValueOf<typeof EAgeConfirmationCanceledType>;

export const ENotificationConsentChangeSource = {Profile: 'profile'} as const;
export type ENotificationConsentChangeSource = ValueOf<typeof ENotificationConsentChangeSource>;
