import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomerData} from '@lmco/smodule-auth';
import {modalScreenOptions, registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import type {Flags} from './src/common-state';
import {
  DRAFT_KEY,
  MODAL_PRODUCT_FEEDBACK_SORTING,
  PRODUCT_FEEDBACK_FORM_SCREEN,
  PRODUCT_FEEDBACKS_SCREEN,
  productFeedback,
} from './src/ids';

regModuleLoader(productFeedback.moduleId, () => import('./src/module'), {preload: true});
regCustomerData({keys: [DRAFT_KEY]});

registerScreens('RootStack', [
  {
    name: PRODUCT_FEEDBACKS_SCREEN,
    // After a reload, the product screen opens the reviews. It can't restore an additional order, so in that
    // case the reviews have no address and are restored from their stored parameters.
    address: {
      path: 'product/:productId',
      write: ({flags}) => {
        const {product, isFlowAdditionalOrderFromParams} = flags as Flags;
        return isFlowAdditionalOrderFromParams
          ? undefined
          : {productId: product.serverId, isFeedback: 'true'};
      },
    },
    isRestoredAfterReload: true,
    options: modalScreenOptions,
    load: async () => {
      const {ProductFeedbacksScreen, t} = await import('./src/views/reviews-screen');
      return {default: ProductFeedbacksScreen, title: t('labels.reviews')};
    },
  },
  {
    name: MODAL_PRODUCT_FEEDBACK_SORTING,
    options: transparentScreenOptions,
    load: async () => {
      const {SortingModal, t} = await import('./src/views/sorting-modal');
      return {default: SortingModal, title: t('feedbackList.sorting.title')};
    },
  },
  {
    name: PRODUCT_FEEDBACK_FORM_SCREEN,
    options: transparentScreenOptions,
    load: async () => {
      const {ProductFeedbackFormScreen, t} = await import('./src/views/form-screen');
      return {default: ProductFeedbackFormScreen, title: t('labels.write')};
    },
  },
]);
