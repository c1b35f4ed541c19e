// Names that events use for where an action happened and of what kind it was. Never change a value after
// events were sent with it, because reports over years are grouped by it.

type ValueOf<Table> = Table[keyof Table];

/** Progress of a goal. */
export const EState = {
  ChosenNotStarted: 'chosen_not_started',
  ChosenWithProgress: 'chosen_with_progress',
  Failed: 'failed',
  FinallyCompleted: 'finally_completed',
  NotChosen: 'not_chosen',
  Unavailable: 'unavailable',
} as const;
export type EState = ValueOf<typeof EState>;

export const EOlvaPrimeInfoModalOpenedSource = {Deeplink: 'deeplink', Profile: 'profile'} as const;
export type EOlvaPrimeInfoModalOpenedSource = ValueOf<typeof EOlvaPrimeInfoModalOpenedSource>;

export const EOlvaPrimeModalWithSaleOpenedSource = {Cart: 'cart'} as const;
export type EOlvaPrimeModalWithSaleOpenedSource = ValueOf<typeof EOlvaPrimeModalWithSaleOpenedSource>;

export const EAddLoyaltyCardButtonClickedSource = {
  AnnouncementCardModal: 'announcement_card_modal',
  CardCatalog: 'card_catalog',
  Cart: 'cart',
  Checkout: 'checkout',
  RetailerMain: 'retailer_main',
} as const;
export type EAddLoyaltyCardButtonClickedSource = ValueOf<typeof EAddLoyaltyCardButtonClickedSource>;

export const EAddLoyaltyCardErrorSource = {
  CardCatalog: 'card_catalog',
  Cart: 'cart',
  Checkout: 'checkout',
  RetailerMain: 'retailer_main',
} as const;
export type EAddLoyaltyCardErrorSource = ValueOf<typeof EAddLoyaltyCardErrorSource>;

export const EAddLoyaltyCardModalViewedModalType = {
  EnterCard: 'enter_card',
  PhoneAuth: 'phone_auth',
} as const;
export type EAddLoyaltyCardModalViewedModalType = ValueOf<typeof EAddLoyaltyCardModalViewedModalType>;

export const EAddLoyaltyCardModalViewedSource = {
  CardCatalog: 'card_catalog',
  Cart: 'cart',
  Checkout: 'checkout',
  RetailerMain: 'retailer_main',
} as const;
export type EAddLoyaltyCardModalViewedSource = ValueOf<typeof EAddLoyaltyCardModalViewedSource>;

export const EDeleteLoyaltyCardButtonClickedSource = {
  CardCatalog: 'card_catalog',
  Checkout: 'checkout',
} as const;
export type EDeleteLoyaltyCardButtonClickedSource = ValueOf<typeof EDeleteLoyaltyCardButtonClickedSource>;

export const ELoyaltyRetailerCardButtonViewedSource = {
  Checkout: 'checkout',
  RetailerMain: 'retailer_main',
} as const;
export type ELoyaltyRetailerCardButtonViewedSource = ValueOf<typeof ELoyaltyRetailerCardButtonViewedSource>;

export const ELoyaltyRetailerCashbackInfoLoadedSource = {
  Cart: 'cart',
  Checkout: 'checkout',
  Postcheckout: 'postcheckout',
} as const;
export type ELoyaltyRetailerCashbackInfoLoadedSource = ValueOf<
  typeof ELoyaltyRetailerCashbackInfoLoadedSource
>;

export const ELoyaltyPromoBannerClickedSource = {Cart: 'cart'} as const;
export type ELoyaltyPromoBannerClickedSource = ValueOf<typeof ELoyaltyPromoBannerClickedSource>;

export const EPromoPageType = {Macro: 'macro'} as const;
export type EPromoPageType = ValueOf<typeof EPromoPageType>;

export const EPromoBannerClickedSource = {MainPageShelf: 'main_page_shelf'} as const;
export type EPromoBannerClickedSource = ValueOf<typeof EPromoBannerClickedSource>;

export const EPromoBannersShelfViewedSource = {MainPage: 'main_page'} as const;
export type EPromoBannersShelfViewedSource = ValueOf<typeof EPromoBannersShelfViewedSource>;

export const ERaffleBannerClickedSource = {
  Profile: 'profile',
  MainPage: 'main_page',
  ProductCard: 'product_card',
} as const;
export type ERaffleBannerClickedSource = ValueOf<typeof ERaffleBannerClickedSource>;

export const ERaffleBannerViewedSource = {
  Profile: 'profile',
  MainPage: 'main_page',
  ProductCard: 'product_card',
} as const;
export type ERaffleBannerViewedSource = ValueOf<typeof ERaffleBannerViewedSource>;

export const EReferralScreenViewedSource = {ProfileBanner: 'profile_banner'} as const;
export type EReferralScreenViewedSource = ValueOf<typeof EReferralScreenViewedSource>;
