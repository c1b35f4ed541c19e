import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions, whiteScreenOptions} from '@lmco/smodule-navigation';
import {MAKE_DOCUMENTS_ORDER_SCREENS, moduleId as orderId} from './src/order/ids';
import {ORDERED_DOCUMENTS_SCREENS, moduleId as orderedId} from './src/ordered/ids';

regModuleLoader(orderId, () => import('./src/order/module'));
regModuleLoader(orderedId, () => import('./src/ordered/module'));

const {MAIN_SCREEN, SELECTION_VARIANTS, SUCCESS_SCREEN, ERROR_SCREEN} = MAKE_DOCUMENTS_ORDER_SCREENS;
const {MAIN_SCREEN: ORDERED_SCREEN} = ORDERED_DOCUMENTS_SCREENS;

const loadResultScreens = () => import('./src/order/views/outcome-screens');

registerScreens('RootStack', [
  {
    name: MAIN_SCREEN,
    isRestoredAfterReload: true,
    initialParams: {screenTestID: MAIN_SCREEN},
    options: whiteScreenOptions,
    load: async () => {
      const {MakeOrderDocumentsScreen, t} = await import('./src/order/views/make-order-screen');
      return {default: MakeOrderDocumentsScreen, title: t('title')};
    },
  },
  {
    name: SELECTION_VARIANTS,
    initialParams: {screenTestID: SELECTION_VARIANTS},
    options: transparentScreenOptions,
    load: async () => {
      const {SelectionVariantsScreen, t} = await import('./src/order/views/selection-variants-screen');
      return {default: SelectionVariantsScreen, title: t('title')};
    },
  },
  {
    name: SUCCESS_SCREEN,
    initialParams: {screenTestID: SUCCESS_SCREEN},
    options: whiteScreenOptions,
    load: async () => {
      const {SuccessOrderScreen, t} = await loadResultScreens();
      return {default: SuccessOrderScreen, title: t('title')};
    },
  },
  {
    name: ERROR_SCREEN,
    initialParams: {screenTestID: ERROR_SCREEN},
    options: whiteScreenOptions,
    load: async () => {
      const {ErrorOrderScreen, t} = await loadResultScreens();
      return {default: ErrorOrderScreen, title: t('title')};
    },
  },
  {
    name: ORDERED_SCREEN,
    isRestoredAfterReload: true,
    initialParams: {screenTestID: ORDERED_SCREEN},
    load: async () => {
      const {OrderedDocumentsScreen, t} = await import('./src/ordered/views/ordered-documents-screen');
      return {default: OrderedDocumentsScreen, title: t('title')};
    },
  },
]);
