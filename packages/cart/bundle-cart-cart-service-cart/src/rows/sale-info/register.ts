import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {CART_CLUSTER_PRODUCT_SALE_INFO_SCREENS as SCREENS} from './ids';

const loadModals = () => import('./sale-info-modals');

registerScreens('RootStack', [
  {
    name: SCREENS.ADULT_GOODS_SALE_TERMS_INFO,
    options: transparentScreenOptions,
    load: async () => ({default: (await loadModals()).AdultGoodsSaleTermsModal}),
  },
  {
    name: SCREENS.PRESCRIPTION_DRUGS_SALE_INFO,
    options: transparentScreenOptions,
    load: async () => ({default: (await loadModals()).PrescriptionDrugSaleInfoModal}),
  },
]);
