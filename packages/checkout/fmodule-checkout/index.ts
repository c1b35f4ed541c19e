export {analyticsEffects, getProgressBarOrderCompleteViewedAnalyticParams} from './src/analytics/effects';
export {
  DELIVERY_FOR_VEKTO_TOOLTIP_DISPLAY_DELAY_DAYS,
  DELIVERY_FOR_VEKTO_TOOLTIP_TIMESTAMP_STORAGE_KEY,
  DELIVERY_TO_DOOR_RETAILER_DISABLED_LIST,
  OLVA_LOYALTY_DISCOUNT_TYPE,
  PRECALCULATE_OLVA_EXTRA_BONUSES_WITH_BADGES_FEATURE_STATE,
  STOLOTO_RETAILER_ID,
} from './src/checkout/constants';
export {effectMsgs} from './src/checkout/effects';
export {defaultFormSchema, handleUpdateEmail} from './src/checkout/form';
export {checkout, FAST_CHECKOUT_SCREEN, moduleId} from './src/checkout/ids';
export {installmentBlockSelector} from './src/checkout/installment';
export {
  makeCommentEditingFinishedMsg,
  makeRulesLinkPressedMsg,
} from './src/checkout/messages';
export {makeUnfinishedPayment, makeUnfinishedPaymentCheck} from './src/unfinished/ids';
