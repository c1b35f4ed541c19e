import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, whiteScreenOptions} from '@lmco/smodule-navigation';
import {moduleId} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'));

registerScreens('CheckoutStack', {
  // A literal, so that the start of the app doesn't load the package with the constant.
  name: 'SHIPPING_RATE_SELECT',
  options: whiteScreenOptions,
  load: async () => {
    const {ShippingRateSelect, t} = await import('./src/views/shipping-rate-select');
    return {default: ShippingRateSelect, title: t('headerTitle')};
  },
});
