import {regEffectLoader, regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {RETAILER_PRODUCT_MODAL_SCREEN, retailerProductModal} from './src/ids';

regModuleLoader(retailerProductModal.moduleId, () => import('./src/module'));
regEffectLoader('fmodule-retailer-product-modal/effects', () => import('./src/handlers'), {preload: true});

registerScreens('RootStack', {
  name: RETAILER_PRODUCT_MODAL_SCREEN,
  options: transparentScreenOptions,
  load: async () => {
    const {RetailerProductModalConnected, t} = await import('./src/views/retailer-product-modal');
    return {default: RetailerProductModalConnected, title: t('title')};
  },
});
