import {regEffectLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {GIFT_PRODUCT_SCREEN} from './src/ids';

regEffectLoader('smodule-gift-from-order-amount/ordered', () => import('./src/handlers'));

registerScreens('RootStack', {
  name: GIFT_PRODUCT_SCREEN,
  options: transparentScreenOptions,
  load: async () => {
    const {GiftProductScreen, t} = await import('./src/views/gift-product-screen');
    return {default: GiftProductScreen, title: t('screenTitle')};
  },
});
