// Where an action happened and of what kind it was, as the events name it. A value never changes once events were sent
// with it: reports over years are grouped by it.

type ValueOf<Table> = Table[keyof Table];

export const ELoginSource = {
  AdditionalPhoneAuth: 'additional_phone_auth',
  AppOpened: 'app_opened',
  B2BDeeplink: 'b2b_deeplink',
  CheckoutInit: 'checkout_init',
  MakeReview: 'make_review',
  Profile: 'profile',
} as const;
export type ELoginSource = ValueOf<typeof ELoginSource>;

export const ELoginType = {Phone: 'phone', Apple: 'apple'} as const;
export type ELoginType = ValueOf<typeof ELoginType>;

export const ECompanyAddingStartedSource = {B2BDeeplink: 'b2b_deeplink'} as const;
export type ECompanyAddingStartedSource = ValueOf<typeof ECompanyAddingStartedSource>;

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

export const ESourcePickup = {
  ADDRESS_UNDELIVERY: 'address_undelivery',
  PICKUP_DEEPLINK: 'pickup_deeplink',
} as const;
export type ESourcePickup = ValueOf<typeof ESourcePickup>;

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

export const EChangingShopSource = {
  Cart: 'cart',
  Checkout: 'checkout',
  MainPageByCourier: 'main_page_by_courier',
  MainPagePickup: 'main_page_pickup',
  PickupShopModal: 'pickup_shop_modal',
  ShopSelection: 'shop_selection',
} as const;
export type EChangingShopSource = ValueOf<typeof EChangingShopSource>;

export const ERetailerCardType = {Rte: 'rte', Small: 'small', Standard: 'standard'} as const;
export type ERetailerCardType = ValueOf<typeof ERetailerCardType>;

export const EDeliveryMethod = {ByCourier: 'by_courier', Pickup: 'pickup'} as const;
export type EDeliveryMethod = ValueOf<typeof EDeliveryMethod>;

export const ESwitcherValue = {All: 'all', Restaurants: 'restaurants', Shops: 'shops'} as const;
export type ESwitcherValue = ValueOf<typeof ESwitcherValue>;

export const ETimeCheckSource = {
  HideSplash: 'hide_splash',
  MainPageLoad: 'main_page_load',
} as const;
export type ETimeCheckSource = ValueOf<typeof ETimeCheckSource>;

export const ELinkOrPush = {Link: 'link', Push: 'push'} as const;
export type ELinkOrPush = ValueOf<typeof ELinkOrPush>;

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
