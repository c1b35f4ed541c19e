import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, whiteScreenOptions} from '@lmco/smodule-navigation';
import {CHECKOUT_PRODUCT_LIST, definitionId} from './src/ids';

regModuleLoader(definitionId, () => import('./src/module'));

registerScreens('CheckoutStack', {
  name: CHECKOUT_PRODUCT_LIST,
  options: whiteScreenOptions,
  load: async () => {
    const {CheckoutProductListScreen, t} = await import('./src/views/checkout-product-list-screen');
    return {default: CheckoutProductListScreen, title: t('productListTitle')};
  },
});
