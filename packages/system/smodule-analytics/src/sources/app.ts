// Names that events use for where an action happened and of what kind it was. Never change a value after
// events were sent with it, because reports over years are grouped by it.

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

export const ESourcePickup = {
  ADDRESS_UNDELIVERY: 'address_undelivery',
  PICKUP_DEEPLINK: 'pickup_deeplink',
} as const;
export type ESourcePickup = ValueOf<typeof ESourcePickup>;

export const EChangingShopSource = {
  Cart: 'cart',
  Checkout: 'checkout',
  MainPageByCourier: 'main_page_by_courier',
  MainPagePickup: 'main_page_pickup',
  PickupShopModal: 'pickup_shop_modal',
  ShopSelection: 'shop_selection',
} as const;
export type EChangingShopSource = ValueOf<typeof EChangingShopSource>;

export const EDeliveryMethod = {ByCourier: 'by_courier', Pickup: 'pickup'} as const;
export type EDeliveryMethod = ValueOf<typeof EDeliveryMethod>;

export const ESwitcherValue = {All: 'all', Restaurants: 'restaurants', Shops: 'shops'} as const;
export type ESwitcherValue = ValueOf<typeof ESwitcherValue>;

export const ELinkOrPush = {Link: 'link', Push: 'push'} as const;
export type ELinkOrPush = ValueOf<typeof ELinkOrPush>;
