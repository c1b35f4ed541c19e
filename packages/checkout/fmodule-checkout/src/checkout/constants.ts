/** Sells lottery tickets. */
export const STOLOTO_RETAILER_ID = 36780;
/** Retailers whose couriers deliver to the building, not to the door. */
export const DELIVERY_TO_DOOR_RETAILER_DISABLED_LIST: readonly number[] = [283];
export const OLVA_LOYALTY_DISCOUNT_TYPE = 'olva_loyalty';
export const DELIVERY_FOR_VEKTO_TOOLTIP_TIMESTAMP_STORAGE_KEY =
  'checkout/DELIVERY_FOR_VEKTO_TOOLTIP_TIMESTAMP';
export const DELIVERY_FOR_VEKTO_TOOLTIP_DISPLAY_DELAY_DAYS = 90;
export const PRECALCULATE_OLVA_EXTRA_BONUSES_WITH_BADGES_FEATURE_STATE = '2';
