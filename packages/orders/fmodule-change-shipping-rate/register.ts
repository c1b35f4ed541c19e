import {regEffectLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import {CHANGE_DELIVERY_TIME_DEEPLINK, CHANGE_SHIPPING_RATE_STACK} from './src/ids';

regEffectLoader('fmodule-change-shipping-rate/effects', () => import('./src/handlers'));

regLinkLoader(
  ({pathFragments}) => pathFragments[4] === CHANGE_DELIVERY_TIME_DEEPLINK,
  async () => (await import('./src/deeplink')).deeplinkHandler,
);

registerScreens('RootStack', {
  name: CHANGE_SHIPPING_RATE_STACK,
  options: transparentScreenOptions,
  load: async () => {
    const {ChangeShippingRateStack, t} = await import('./src/views/change-shipping-rate-stack');
    return {default: ChangeShippingRateStack, title: t('title.courier')};
  },
});
