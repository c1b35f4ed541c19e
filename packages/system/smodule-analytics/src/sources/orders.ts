// Names that events use for where an action happened and of what kind it was. Never change a value after
// events were sent with it, because reports over years are grouped by it.

type ValueOf<Table> = Table[keyof Table];

export const OrderRepeatSource = {
  Checkout: 'checkout',
  DeepLink: 'deep_link',
  HistoryOrders: 'history_orders',
  MainPageWidget: 'main_page_widget',
  MainRetailerLastOrder: 'main_retailer_last_order',
  MainRetailerLastOrderBanner: 'main_retailer_last_order_banner',
  MainRetailerLastOrderPurchases: 'main_retailer_last_order_purchases',
  MainRetailerPageActiveOrderBanner: 'main_retailer_page_active_order_banner',
  MainRetailerWidget: 'main_retailer_widget',
  OrderInfo: 'order_info',
  OrderInfoPurchases: 'order_info_purchases',
  OrdersHistory: 'orders_history',
  PreviousOrder: 'previous_order',
  ProfileOrderHistory: 'profile_order_history',
  ProfileWidget: 'profile_widget',
  ShipmentReview: 'shipment_review',
  StoreFilter: 'store_filter',
} as const;
export type OrderRepeatSource = ValueOf<typeof OrderRepeatSource>;

export const EOrderProductsViewedSource = {
  HistoryOrders: 'history_orders',
  PreviousOrder: 'previous_order',
} as const;
export type EOrderProductsViewedSource = ValueOf<typeof EOrderProductsViewedSource>;

export const EShipmentStatusSeenSource = {
  Deeplink: 'deeplink',
  Main: 'main',
  ProfileWidget: 'profile_widget',
  Retailer: 'retailer',
} as const;
export type EShipmentStatusSeenSource = ValueOf<typeof EShipmentStatusSeenSource>;

export const EComeButtonClickedSource = {Main: 'main', Retailer: 'retailer'} as const;
export type EComeButtonClickedSource = ValueOf<typeof EComeButtonClickedSource>;

export const EMergeModeOpenedSource = {Deeplink: 'deeplink'} as const;
export type EMergeModeOpenedSource = ValueOf<typeof EMergeModeOpenedSource>;

export const EOrderCancelButtonClickedSource = {Deeplink: 'deeplink'} as const;
export type EOrderCancelButtonClickedSource = ValueOf<typeof EOrderCancelButtonClickedSource>;

export const EReviewRenderedSourceType = {AllReviews: 'all_reviews'} as const;
export type EReviewRenderedSourceType = ValueOf<typeof EReviewRenderedSourceType>;

/** Why the customer sees no time slots. */
export const ECheckoutSlotMessageShownMessageMeaning = {
  НеПришлиИнтервалыДоставкиЗнаемЧтоНеПочинится: 'no_intervals_unrecoverable',
  НеПришлиИнтервалыДоставкиОжидаемЧтоПочинится: 'no_intervals_recoverable',
} as const;
export type ECheckoutSlotMessageShownMessageMeaning = ValueOf<typeof ECheckoutSlotMessageShownMessageMeaning>;
