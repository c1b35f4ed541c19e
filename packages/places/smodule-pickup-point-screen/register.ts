import {registerScreens} from '@lmco/smodule-navigation';
import {PICKUP_POINT_STORES_SCREEN} from '@lmco/smodule-pickup-points';
import {regLinkLoader} from '@lmco/smodule-root';
import {LINK_KIND} from './src/ids';

regLinkLoader([LINK_KIND], async () => (await import('./src/deeplink')).deeplinkHandler);

registerScreens('RootStack', {
  name: PICKUP_POINT_STORES_SCREEN,
  address: 'pickup-points',
  load: async () => {
    const {PickupPointStoresScreen, t} = await import('./src/views/pickup-point-stores-screen');
    return {default: PickupPointStoresScreen, title: t('headerTitle')};
  },
});
