export {productFeedbackPublicApi} from './src/api';
export {ERROR_CAN_POST_FEEDBACK} from './src/can-post-feedback';
export type {Flags} from './src/common-state';
export {
  MODAL_PRODUCT_FEEDBACK_SORTING,
  moduleId,
  PRODUCT_FEEDBACK_FORM_SCREEN,
  PRODUCT_FEEDBACKS_SCREEN,
  ProductFeedbackBlockPlace,
} from './src/ids';
export {msgs} from './src/messages';
export type {CanPostFeedback, ProductFeedback} from './src/server';
export type {ReviewViewData, State} from './src/state';
