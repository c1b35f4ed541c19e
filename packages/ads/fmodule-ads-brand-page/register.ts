import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import {DEEPLINK_NAME, EBrandPageScreens, moduleId} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'));
regLinkLoader([DEEPLINK_NAME], async () => (await import('./src/deeplink')).handleDeeplink);

registerScreens('RootStack', {
  name: EBrandPageScreens.BRAND_PAGE,
  isRestoredAfterReload: true,
  initialParams: {screenTestID: 'ADS_BRAND_PAGE'},
  load: async () => (await import('./src/views/brand-page-screen')).BrandPageScreen,
});
