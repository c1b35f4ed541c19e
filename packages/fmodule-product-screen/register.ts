/*
 * Registers the product screen, its module, the module of its deeplinks and one handler for two
 * kinds of links. Their code is behind dynamic imports, so it is fetched when a loader is called
 * and not when this is imported.
 */
import {loadModule, regModuleLoader} from '@lmco/core-runtime';
import {registerScreens} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import {productAddress} from './src/address';
import {ProductDeeplinkModule} from './src/links/ids';
import {PRODUCT_DEEPLINK, PRODUCT_PROMOCODE_DEEPLINK} from './src/links/kinds';
import {productScreen} from './src/screen/ids';

regModuleLoader(productScreen.moduleId, () => import('./src/screen/module'));
regModuleLoader(ProductDeeplinkModule.moduleId, () => import('./src/links/module'));
regLinkLoader(
  [PRODUCT_DEEPLINK, PRODUCT_PROMOCODE_DEEPLINK],
  async () => (await import('./src/links/deeplink')).deeplinkHandler,
);

registerScreens('PRODUCT_STACK', {
  name: 'ProductScreen',
  preload: true,
  address: productAddress,
  load: async () => {
    // Both at once: the page begins with its first frame.
    const [{ProductMultiScreen, t}] = await Promise.all([
      import('./src/views/product-multi-screen'),
      loadModule(productScreen.moduleId),
    ]);
    // The title is translated with the t that comes with the view, so it can't be had before that
    // import is done.
    return {default: ProductMultiScreen, title: t('title')};
  },
});
