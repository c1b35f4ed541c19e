import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {GIFT_PRODUCT_SCREEN} from './src/ids';

registerScreens('RootStack', {
  name: GIFT_PRODUCT_SCREEN,
  options: transparentScreenOptions,
  load: async () => {
    const {GiftProductScreen, t} = await import('./src/views/gift-product-screen');
    return {default: GiftProductScreen, title: t('screenTitle')};
  },
});
