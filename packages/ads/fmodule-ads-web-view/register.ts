import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, whiteScreenOptions} from '@lmco/smodule-navigation';
import {ADS_WEB_VIEW_SCREEN, moduleId} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'));

// Registered in every stack, because it opens in the one that contains the ad.
for (const stack of ['RootStack', 'HomeStack', 'CatalogStack', 'ProfileStack'] as const)
  registerScreens(stack, {
    name: ADS_WEB_VIEW_SCREEN,
    isRestoredAfterReload: true,
    options: whiteScreenOptions,
    initialParams: {screenTestID: ADS_WEB_VIEW_SCREEN},
    load: async () => {
      const {AdsWebViewScreen, t} = await import('./src/views/ads-web-view-screen');
      return {default: AdsWebViewScreen, title: t('title')};
    },
  });
