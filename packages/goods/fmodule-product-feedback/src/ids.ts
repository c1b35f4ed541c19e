import {multiModule} from '@lmco/core-runtime';
import type {Flags} from './common-state';
import type {Msg} from './messages';
import type {State} from './state';

/** Reviews of a product. There is one instance for each product that the customer looks at. */
export const productFeedback = multiModule<Msg, State, Flags>('fmodule-product-feedback');
export const moduleId = productFeedback.moduleId;

export const PRODUCT_FEEDBACKS_SCREEN = 'PRODUCT_FEEDBACKS_SCREEN';
export const MODAL_PRODUCT_FEEDBACK_SORTING = 'MODAL_PRODUCT_FEEDBACK_SORTING';
export const PRODUCT_FEEDBACK_FORM_SCREEN = 'PRODUCT_FEEDBACK_FORM_SCREEN';

type InstanceParams = {readonly instanceID: string};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    /** After a reload, a new instance is started with the flags. */
    readonly [PRODUCT_FEEDBACKS_SCREEN]: InstanceParams & {readonly flags: Flags};
    readonly [MODAL_PRODUCT_FEEDBACK_SORTING]: InstanceParams;
    readonly [PRODUCT_FEEDBACK_FORM_SCREEN]: InstanceParams;
  }
}

/** Storage key of the review that is being written, until it is sent or discarded. */
export const DRAFT_KEY = 'product-feedback/draft';

/** With fewer reviews, sorting isn't useful and is hidden. */
export const MIN_FEEDBACK_COUNT_TO_SHOW_SORT = 10;
export const MAX_FEEDBACK_LENGTH = 300;

export const ProductFeedbackBlockPlace = {
  AllReviews: 'AllReviews',
  ProductCardTop: 'ProductCardTop',
  ProductCardBottom: 'ProductCardBottom',
  PromoAdsCreative: 'PromoAdsCreative',
} as const;
export type ProductFeedbackBlockPlace = keyof typeof ProductFeedbackBlockPlace;
