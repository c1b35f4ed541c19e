import {regModuleLoader} from '@lmco/core-runtime';
import {
  ADDITIONAL_ORDER_MODAL_SCREEN_NAME,
  ADDITIONAL_STACK,
  MODAL_ORDER_ADD_ERROR_MERGE_CARD,
  MODAL_ORDER_ADD_SUCCESS_MERGE_CARD,
} from '@lmco/smodule-additional-order';
import {modalScreenOptions, registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {definitionId} from './src/ids';

regModuleLoader(definitionId, () => import('./src/module'));

registerScreens('RootStack', [
  {
    name: ADDITIONAL_STACK,
    isRestoredAfterReload: true,
    options: modalScreenOptions,
    load: async () => {
      const {AdditionalOrderStack, t} = await import('./src/views/additional-order-stack');
      return {default: AdditionalOrderStack, title: t('exit.title')};
    },
  },
  {
    name: ADDITIONAL_ORDER_MODAL_SCREEN_NAME,
    options: transparentScreenOptions,
    load: async () => {
      const {AdditionalOrderModalScreen, t} = await import('./src/views/additional-order-modal');
      return {default: AdditionalOrderModalScreen, title: t('modalAdditionalOrder.modalProductTitleHead')};
    },
  },
  {
    name: MODAL_ORDER_ADD_ERROR_MERGE_CARD,
    options: transparentScreenOptions,
    load: async () => {
      const {ModalErrorMergeCart, t} = await import('./src/views/merge-result');
      return {default: ModalErrorMergeCart, title: t('merge.errorTitle')};
    },
  },
  {
    name: MODAL_ORDER_ADD_SUCCESS_MERGE_CARD,
    options: transparentScreenOptions,
    load: async () => {
      const {ModalSuccessMergeCard, t} = await import('./src/views/merge-result');
      return {default: ModalSuccessMergeCard, title: t('merge.successTitleCart')};
    },
  },
]);
