import {regModuleLoader} from '@lmco/core-runtime';
import {modalScreenOptions, registerScreens, regLinkPage, whiteScreenOptions} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import {LINK_KIND, PRE_ASSEMBLED_CART_SCREEN, PreAssembledCart} from './src/ids';

regModuleLoader(PreAssembledCart.moduleId, () => import('./src/module'), {preload: true});
regLinkLoader([LINK_KIND], async () => (await import('./src/deeplink')).handleDeeplinks);
regLinkPage(LINK_KIND, ({query: {retailerId}}) =>
  retailerId ? {name: PRE_ASSEMBLED_CART_SCREEN, params: {retailerId}} : undefined,
);

registerScreens('RootStack', {
  name: PRE_ASSEMBLED_CART_SCREEN,
  address: {path: LINK_KIND, write: ({retailerId}) => ({retailerId})},
  options: {...modalScreenOptions, ...whiteScreenOptions},
  initialParams: {screenTestID: 'PreAssembledCartScreen'},
  load: async () => {
    const {PreAssembledCartModal, t} = await import('./src/views/pre-assembled-cart-modal');
    return {default: PreAssembledCartModal, title: t('title')};
  },
});
