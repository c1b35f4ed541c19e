export {
  makeOpenPromocodesModal,
  promocodesPublicApi,
  selectIsAppliedPromotionHasLegal,
  selectIsPromocodeChanging,
  selectIsPromotionsLoaded,
  selectPromocodesCount,
} from './src/api';
export {msgs as promotionsCountMsgs} from './src/badge/messages';
export {selectorBadge} from './src/badge/state';
export {publicPromoCodesBadgeApi} from './src/badge-api';
export {MODAL_PROMOCODES_NEW_SCREEN_NAME, PROMO_CODE_CARDS_SCREEN_NAME} from './src/ids';
export {msgs as promocodesMsgs} from './src/modal/messages';
