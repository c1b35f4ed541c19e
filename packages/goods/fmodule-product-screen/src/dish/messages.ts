import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {SelectedOption} from '@lmco/smodule-products';

/** Messages that a view with options and nutrition sends to its module. */
export const productViewMsgs = m.messages({
  OPTIONS_CHANGE: m.payload<SelectedOption>(),
  PLUS_ONE: m.payload('void'),
  MINUS_ONE: m.payload('void'),
  ADD_TO_CART: m.payload('void'),
  CLOSE: m.payload('void'),
  SHARE_PRODUCT: m.payload('void'),
  PRODUCT_VIEWED: m.payload('void'),
  NUTRITION_TAB_CHANGE: m.payload<string>(),
  PLAY_VIBRATION_FEEDBACK: m.payload('void'),
});
export type ProductViewMsg = MessageOf<typeof productViewMsgs>;

export const makeOptionChange = productViewMsgs.OPTIONS_CHANGE;
export const nutritionTabChange = productViewMsgs.NUTRITION_TAB_CHANGE;
export const productViewed = productViewMsgs.PRODUCT_VIEWED;
// Messages without data, ready to be dispatched. Other packages import them under these names.
export const plusOne = productViewMsgs.PLUS_ONE();
export const minusOne = productViewMsgs.MINUS_ONE();
export const makeAddToCart = productViewMsgs.ADD_TO_CART();
export const close = productViewMsgs.CLOSE();
export const shareProduct = productViewMsgs.SHARE_PRODUCT();
export const playVibrationFeedback = productViewMsgs.PLAY_VIBRATION_FEEDBACK();

/** Messages of the bottom sheet with an instalment offer. */
export const offerModalMsgs = m.messages({
  CLOSE_MODAL_PRESSED: m.payload('void'),
  BUY_PRODUCT_PRESSED: m.payload('void'),
});
export type OfferModalMsg = MessageOf<typeof offerModalMsgs>;
export const makeCloseModalPressed = offerModalMsgs.CLOSE_MODAL_PRESSED;
export const makeBuyProductPressed = offerModalMsgs.BUY_PRODUCT_PRESSED;
