import {loadModule, regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import {productAddress} from './src/address';
import {ProductDeeplinkModule} from './src/links/ids';
import {PRODUCT_DEEPLINK, PRODUCT_PATH, PRODUCT_PROMOCODE_DEEPLINK} from './src/links/kinds';
import {ALTERNATIVE_PRICES_MODAL, GO_TO_STORE_MODAL} from './src/offers/ids';
import {productScreen} from './src/screen/ids';

regModuleLoader(productScreen.moduleId, () => import('./src/screen/module'));
regModuleLoader(ProductDeeplinkModule.moduleId, () => import('./src/links/module'));
regLinkLoader(
  ({pathFragments: [kind, , page]}) =>
    kind === PRODUCT_PROMOCODE_DEEPLINK || (kind === PRODUCT_DEEPLINK && page === PRODUCT_PATH),
  async () => (await import('./src/links/deeplink')).deeplinkHandler,
);

registerScreens('PRODUCT_STACK', {
  name: 'ProductScreen',
  preload: true,
  address: productAddress,
  isRestoredAfterReload: true,
  load: async () => {
    // Both load in parallel, because the screen needs the module for its first frame.
    const [{ProductMultiScreen, KnownProduct, t}] = await Promise.all([
      import('./src/views/product-multi-screen'),
      loadModule(productScreen.moduleId),
    ]);
    return {default: ProductMultiScreen, title: t('title'), known: KnownProduct};
  },
});

registerScreens('RootStack', [
  {
    name: ALTERNATIVE_PRICES_MODAL,
    options: transparentScreenOptions,
    load: async () => {
      const {AlternativePricesModal, t} = await import('./src/offers/views/alternative-prices-modal');
      return {default: AlternativePricesModal, title: t('offers.title')};
    },
  },
  {
    name: GO_TO_STORE_MODAL,
    options: transparentScreenOptions,
    load: async () => {
      const {GoToStoreModal, t} = await import('./src/offers/views/go-to-store-modal');
      return {default: GoToStoreModal, title: t('offers.go')};
    },
  },
]);
