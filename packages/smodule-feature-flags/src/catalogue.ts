/** A flag as features name it; `name` is its key on the flags host. */
export type FeatureFlag = {
  readonly name: string;
  /** Its title in the debug panel. */
  readonly description?: string;
  /** Which state selects which variant of a test. */
  readonly abTestMap?: Readonly<Record<string, string>>;
};

/** Every flag that the app reads, in the debug panel's order. */
export const FeatureFlags = {
  ADS_NEW_ONBOARDING_STORIES: {
    name: 'ads_new_onboarding_stories',
    description: 'Новые рекламные истории при знакомстве',
  },
  ADS_SHELF_SEARCH_SUGGEST_GROCERY: {name: 'ads_shelf_search_suggest_grocery'},
  ADS_WITH_BANNERS_MULTIRETAIL_SEARCH: {name: 'ads_with_banners_multiretail_search'},
  ANALYTICS_CUSTOM_SOURCE_CONFIG_URL: {name: 'analytics_custom_source_config_url'},
  B2B_DISABLE_DOCUMENTS: {name: 'b2b_disable_documents', description: 'Выключить документы компании'},
  B2B_RESET_AFTER_SWITCH_SCENARIO: {name: 'b2b_reset_after_switch_scenario'},
  BARS_ARENA: {name: 'bars_arena'},
  BIOMETRIC_AUTH: {name: 'biometric_auth'},
  BUSINESS_LUNCH_ENABLED: {name: 'business_lunch_enabled'},
  CART_RECS_BEFORE_CHECKOUT: {
    name: 'cart_recs_before_checkout',
    description: 'Предложить товары перед оформлением',
  },
  CATALOG_WATERFALL: {name: 'catalog_waterfall', description: 'Каталог крупными карточками'},
  CHECKOUT_SLOTS_REDESIGN_V2: {name: 'checkout_slots_redesign_v2'},
  CJM_CATALOGUE_NEW_SNIPPETS: {
    name: 'cjm_catalogue_new_snippets',
    description: 'Новые карточки товаров',
    abTestMap: {NEW_SNIPPETS_WITH_TOP_BADGES: '2'},
  },
  DAAS_ANONYMOUS_ENABLED: {name: 'daas_anonymous_enabled'},
  DAAS_APP_V2: {name: 'daas_app_v2'},
  DAAS_FLOW_ENABLED: {name: 'daas_flow_enabled'},
  DCS_OLVA_ORU: {name: 'dcs_olva_oru'},
  DCS_SHARED_TERMS_STORAGE: {name: 'dcs_shared_terms_storage'},
  DISABLE_ALL_OLVA: {name: 'disable_all_olva', description: 'Выключить всё партнёрское разом'},
  DISABLE_OLVA: {name: 'disable_olva', description: 'Выключить сервисы партнёра'},
  DISABLE_OLVA_PAY: {name: 'disable_olva_pay', description: 'Выключить оплату через партнёра'},
  ENABLE_PRIME: {name: 'enable_prime'},
  FIRST_SESSION_DISABLE_IN_APP_STORY: {name: 'first_session_disable_in_app_story'},
  FLEXIBLE_ORDER_CANCELLATION: {name: 'flexible_order_cancellation'},
  GAMES_MAIN_MAIN_ENTRY_POINT_ENABLED: {name: 'games_main_main_entry_point_enabled'},
  GOALS_ENABLED: {name: 'goals_enabled'},
  GOALS_MAIN_MAIN_ENABLED: {name: 'goals_main_main_enabled'},
  GOALS_RTE_ENABLED: {name: 'goals_rte_enabled'},
  GOALS_RTE_MAIN_ENABLED: {name: 'goals_rte_main_enabled'},
  IN_APP_ANALYTICS_EVENT_TRACKING: {name: 'in_app_analytics_event_tracking'},
  IS_APP_CONFIG_DISABLED: {name: 'is_app_config_disabled', description: 'Не брать настройки с сервера'},
  IS_CART_SERVICE_ENABLED: {name: 'is_cart_service_enabled', description: 'Корзина нового сервиса'},
  IS_DISABLE_SPOTLIGTH: {name: 'is_disable_spotligth', description: 'Не добавлять магазины в поиск системы'},
  IS_E2E_ENABLED: {name: 'is_e2e_enabled'},
  IS_PICKUP_POINT_MVP_ENABLED: {name: 'is_pickup_point_mvp_enabled'},
  LOYALTY_DISABLE_LOYALTY_FEATURES: {
    name: 'loyalty_disable_loyalty_features',
    description: 'Выключить бонусы',
  },
  LOYALTY_INTERFACE_BMPL_DISCOUNT: {name: 'loyalty_interface_bmpl_discount'},
  LOYALTY_INTERFACE_RAFFLE_ENTRY_POINT: {name: 'loyalty_interface_raffle_entry_point'},
  MOBILE_ZIVAVOVAV: {name: 'mobile_zivavovav', description: 'Запасной адрес для картинок'},
  NEW_FAVORITES: {name: 'new_favorites'},
  NEW_NAVIGATION_CART_BUTTON_BLACK: {name: 'new_navigation_cart_button_black'},
  NEW_ORDER_COMPLETE_ENDPOINT: {name: 'new_order_complete_endpoint'},
  NEW_WIDGETS_REDESIGN: {name: 'new_widgets_redesign'},
  NOT_SYNC_ORDER: {name: 'not_sync_order'},
  OLVA_ID_ONLY_AUTH: {name: 'olva_id_only_auth'},
  OPAY_SDK_AUTH_APP: {name: 'opay_sdk_auth_app'},
  PICKUP_MAP_INSTEAD_SHELF: {name: 'pickup_map_instead_shelf'},
  PL_VKUSVILL: {name: 'pl_vkusvill'},
  POSTORDERING_ASYNC_CHECKOUT_2: {name: 'postordering_async_checkout_2'},
  POSTORDERING_COURIER_BATCH_DOTS: {name: 'postordering_courier_batch_dots'},
  POSTORDERING_FORCED_RISK_BOTTOM_SHEET: {name: 'postordering_forced_risk_bottom_sheet'},
  POSTORDERING_NEW_SHIPMENTS_HISTORY_ENDPOINT: {name: 'postordering_new_shipments_history_endpoint'},
  POSTORDERING_ORDER_CANCELLATION_FEE: {name: 'postordering_order_cancellation_fee'},
  POSTORDERING_ORDER_EVALUATION_RETEST: {name: 'postordering_order_evaluation_retest'},
  POSTORDERING_PREREPLACEMENT_RECS: {name: 'postordering_prereplacement_recs'},
  PRE_ASSEMBLED_CART: {name: 'pre_assembled_cart'},
  PRIME_NATIVE_SALE_REDESIGN: {name: 'prime_native_sale_redesign'},
  PROJ_7210_RETAILER_RATING: {name: 'proj_7210_retailer_rating'},
  PROMO_CODE_MAIN_RESTAURANT: {name: 'promo_code_main_restaurant'},
  RESTAURANT_REVIEWS_SCREEN: {name: 'restaurant_reviews_screen'},
  RETAILER_LIST_NEW_NAVIGATION_SEARCH: {name: 'retailer_list_new_navigation_search'},
  RETAILER_MAIN_PAGE_FLAT: {name: 'retailer_main_page_flat'},
  RTE_ORDER_RATE: {name: 'rte_order_rate'},
  SEARCH_BAR_REDESIGN: {name: 'search_bar_redesign'},
  SHOW_ADS_IN_REQUESTS: {name: 'show_ads_in_requests', description: 'Реклама в ответах сервиса'},
  SHOW_CALL_ME_CHECKBOX: {name: 'show_call_me_checkbox'},
  STARTING_DISABLE_LOSSES_CHECK: {name: 'starting_disable_losses_check'},
  USER_DEBT: {name: 'user_debt'},
  VERTICALS_PHARMACY_LIST_QUICK_FILTERS: {name: 'verticals_pharmacy_list_quick_filters'},
  WHITE_BADGE_RTE_LIST: {name: 'white_badge_rte_list'},
} as const satisfies Readonly<Record<string, FeatureFlag>>;

export const ADS_NEW_ONBOARDING_STORIES = FeatureFlags.ADS_NEW_ONBOARDING_STORIES;
export const ADS_SHELF_SEARCH_SUGGEST_GROCERY = FeatureFlags.ADS_SHELF_SEARCH_SUGGEST_GROCERY;
export const ADS_WITH_BANNERS_MULTIRETAIL_SEARCH = FeatureFlags.ADS_WITH_BANNERS_MULTIRETAIL_SEARCH;
export const ANALYTICS_CUSTOM_SOURCE_CONFIG_URL = FeatureFlags.ANALYTICS_CUSTOM_SOURCE_CONFIG_URL;
export const B2B_DISABLE_DOCUMENTS = FeatureFlags.B2B_DISABLE_DOCUMENTS;
export const B2B_RESET_AFTER_SWITCH_SCENARIO = FeatureFlags.B2B_RESET_AFTER_SWITCH_SCENARIO;
export const BARS_ARENA = FeatureFlags.BARS_ARENA;
export const BIOMETRIC_AUTH = FeatureFlags.BIOMETRIC_AUTH;
export const BUSINESS_LUNCH_ENABLED = FeatureFlags.BUSINESS_LUNCH_ENABLED;
export const CHECKOUT_SLOTS_REDESIGN_V2 = FeatureFlags.CHECKOUT_SLOTS_REDESIGN_V2;
export const CJM_CATALOGUE_NEW_SNIPPETS = FeatureFlags.CJM_CATALOGUE_NEW_SNIPPETS;
export const DAAS_ANONYMOUS_ENABLED = FeatureFlags.DAAS_ANONYMOUS_ENABLED;
export const DAAS_APP_V2 = FeatureFlags.DAAS_APP_V2;
export const DAAS_FLOW_ENABLED = FeatureFlags.DAAS_FLOW_ENABLED;
export const DCS_OLVA_ORU = FeatureFlags.DCS_OLVA_ORU;
export const DCS_SHARED_TERMS_STORAGE = FeatureFlags.DCS_SHARED_TERMS_STORAGE;
export const DISABLE_ALL_OLVA = FeatureFlags.DISABLE_ALL_OLVA;
export const DISABLE_OLVA = FeatureFlags.DISABLE_OLVA;
export const DISABLE_OLVA_PAY = FeatureFlags.DISABLE_OLVA_PAY;
export const ENABLE_PRIME = FeatureFlags.ENABLE_PRIME;
export const FIRST_SESSION_DISABLE_IN_APP_STORY = FeatureFlags.FIRST_SESSION_DISABLE_IN_APP_STORY;
export const FLEXIBLE_ORDER_CANCELLATION = FeatureFlags.FLEXIBLE_ORDER_CANCELLATION;
export const GAMES_MAIN_MAIN_ENTRY_POINT_ENABLED = FeatureFlags.GAMES_MAIN_MAIN_ENTRY_POINT_ENABLED;
export const GOALS_ENABLED = FeatureFlags.GOALS_ENABLED;
export const GOALS_MAIN_MAIN_ENABLED = FeatureFlags.GOALS_MAIN_MAIN_ENABLED;
export const GOALS_RTE_ENABLED = FeatureFlags.GOALS_RTE_ENABLED;
export const GOALS_RTE_MAIN_ENABLED = FeatureFlags.GOALS_RTE_MAIN_ENABLED;
export const IN_APP_ANALYTICS_EVENT_TRACKING = FeatureFlags.IN_APP_ANALYTICS_EVENT_TRACKING;
export const IS_APP_CONFIG_DISABLED = FeatureFlags.IS_APP_CONFIG_DISABLED;
export const IS_CART_SERVICE_ENABLED = FeatureFlags.IS_CART_SERVICE_ENABLED;
export const IS_DISABLE_SPOTLIGTH = FeatureFlags.IS_DISABLE_SPOTLIGTH;
export const IS_E2E_ENABLED = FeatureFlags.IS_E2E_ENABLED;
export const IS_PICKUP_POINT_MVP_ENABLED = FeatureFlags.IS_PICKUP_POINT_MVP_ENABLED;
export const LOYALTY_DISABLE_LOYALTY_FEATURES = FeatureFlags.LOYALTY_DISABLE_LOYALTY_FEATURES;
export const LOYALTY_INTERFACE_BMPL_DISCOUNT = FeatureFlags.LOYALTY_INTERFACE_BMPL_DISCOUNT;
export const LOYALTY_INTERFACE_RAFFLE_ENTRY_POINT = FeatureFlags.LOYALTY_INTERFACE_RAFFLE_ENTRY_POINT;
export const MOBILE_ZIVAVOVAV = FeatureFlags.MOBILE_ZIVAVOVAV;
export const NEW_FAVORITES = FeatureFlags.NEW_FAVORITES;
export const NEW_NAVIGATION_CART_BUTTON_BLACK = FeatureFlags.NEW_NAVIGATION_CART_BUTTON_BLACK;
export const NEW_ORDER_COMPLETE_ENDPOINT = FeatureFlags.NEW_ORDER_COMPLETE_ENDPOINT;
export const NEW_WIDGETS_REDESIGN = FeatureFlags.NEW_WIDGETS_REDESIGN;
export const NOT_SYNC_ORDER = FeatureFlags.NOT_SYNC_ORDER;
export const OLVA_ID_ONLY_AUTH = FeatureFlags.OLVA_ID_ONLY_AUTH;
export const OPAY_SDK_AUTH_APP = FeatureFlags.OPAY_SDK_AUTH_APP;
export const PICKUP_MAP_INSTEAD_SHELF = FeatureFlags.PICKUP_MAP_INSTEAD_SHELF;
export const PL_VKUSVILL = FeatureFlags.PL_VKUSVILL;
export const POSTORDERING_ASYNC_CHECKOUT_2 = FeatureFlags.POSTORDERING_ASYNC_CHECKOUT_2;
export const POSTORDERING_COURIER_BATCH_DOTS = FeatureFlags.POSTORDERING_COURIER_BATCH_DOTS;
export const POSTORDERING_FORCED_RISK_BOTTOM_SHEET = FeatureFlags.POSTORDERING_FORCED_RISK_BOTTOM_SHEET;
export const POSTORDERING_NEW_SHIPMENTS_HISTORY_ENDPOINT =
  FeatureFlags.POSTORDERING_NEW_SHIPMENTS_HISTORY_ENDPOINT;
export const POSTORDERING_ORDER_CANCELLATION_FEE = FeatureFlags.POSTORDERING_ORDER_CANCELLATION_FEE;
export const POSTORDERING_ORDER_EVALUATION_RETEST = FeatureFlags.POSTORDERING_ORDER_EVALUATION_RETEST;
export const POSTORDERING_PREREPLACEMENT_RECS = FeatureFlags.POSTORDERING_PREREPLACEMENT_RECS;
export const PRE_ASSEMBLED_CART = FeatureFlags.PRE_ASSEMBLED_CART;
export const PRIME_NATIVE_SALE_REDESIGN = FeatureFlags.PRIME_NATIVE_SALE_REDESIGN;
export const PROJ_7210_RETAILER_RATING = FeatureFlags.PROJ_7210_RETAILER_RATING;
export const PROMO_CODE_MAIN_RESTAURANT = FeatureFlags.PROMO_CODE_MAIN_RESTAURANT;
export const RESTAURANT_REVIEWS_SCREEN = FeatureFlags.RESTAURANT_REVIEWS_SCREEN;
export const RETAILER_LIST_NEW_NAVIGATION_SEARCH = FeatureFlags.RETAILER_LIST_NEW_NAVIGATION_SEARCH;
export const RETAILER_MAIN_PAGE_FLAT = FeatureFlags.RETAILER_MAIN_PAGE_FLAT;
export const RTE_ORDER_RATE = FeatureFlags.RTE_ORDER_RATE;
export const SEARCH_BAR_REDESIGN = FeatureFlags.SEARCH_BAR_REDESIGN;
export const SHOW_ADS_IN_REQUESTS = FeatureFlags.SHOW_ADS_IN_REQUESTS;
export const SHOW_CALL_ME_CHECKBOX = FeatureFlags.SHOW_CALL_ME_CHECKBOX;
export const STARTING_DISABLE_LOSSES_CHECK = FeatureFlags.STARTING_DISABLE_LOSSES_CHECK;
export const USER_DEBT = FeatureFlags.USER_DEBT;
export const VERTICALS_PHARMACY_LIST_QUICK_FILTERS = FeatureFlags.VERTICALS_PHARMACY_LIST_QUICK_FILTERS;
export const WHITE_BADGE_RTE_LIST = FeatureFlags.WHITE_BADGE_RTE_LIST;
