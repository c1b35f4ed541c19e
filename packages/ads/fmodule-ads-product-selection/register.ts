import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import {DEEPLINK_NAME, EProductSelectionScreens, moduleId} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'));
regLinkLoader([DEEPLINK_NAME], async () => (await import('./src/deeplink')).deeplinkHandler);

// Registered in every stack, because it opens in the one that contains the ad.
for (const stack of ['RootStack', 'HomeStack', 'CatalogStack', 'ProfileStack'] as const)
  registerScreens(stack, {
    name: EProductSelectionScreens.PRODUCT_SELECTION,
    isRestoredAfterReload: true,
    load: async () => {
      const {ProductSelectionScreen, t} = await import('./src/views/product-selection-screen');
      return {default: ProductSelectionScreen, title: t('title')};
    },
  });
