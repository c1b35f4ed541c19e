import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, whiteScreenOptions} from '@lmco/smodule-navigation';
import {moduleId} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'));

registerScreens('CheckoutStack', {
  // Written out, so that the start doesn't load the package that names it.
  name: 'SHIPPING_RATE_SELECT',
  options: whiteScreenOptions,
  load: async () => {
    const {ShippingRateSelect, t} = await import('./src/views/shipping-rate-select');
    return {default: ShippingRateSelect, title: t('headerTitle')};
  },
});
