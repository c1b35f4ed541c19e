import {regEffectLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import {EFFECTS_PREFIX, isCartId, SHARE_CART_DEEPLINK, SHARED_CART_MODAL_SCREEN_NAME} from './src/ids';

regEffectLoader(EFFECTS_PREFIX, () => import('./src/handlers'));
regLinkLoader([SHARE_CART_DEEPLINK], async () => (await import('./src/deeplink')).deeplinkHandler);

registerScreens('RootStack', {
  name: SHARED_CART_MODAL_SCREEN_NAME,
  options: transparentScreenOptions,
  address: {
    path: `${SHARE_CART_DEEPLINK}/:uuid`,
    read: ({uuid}) => (isCartId(uuid) ? {uuid} : undefined),
    write: ({uuid}) => ({uuid: uuid as string}),
  },
  load: async () => {
    const {SharedCartScreen, t} = await import('./src/views/shared-cart-screen');
    return {default: SharedCartScreen, title: t('title')};
  },
});
