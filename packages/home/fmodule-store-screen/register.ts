import {registerScreens, storeScreenName} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';

regLinkLoader(['main_page'], async () => (await import('./src/deeplink')).handleDeepLinks);

registerScreens('RootStack', {
  name: storeScreenName,
  // However it was opened, it is the page of the app's plain address.
  address: {path: '', read: () => ({})},
  initialParams: {
    analyticsParams: {source: 'app_launch'},
    screenTestID: storeScreenName,
    showBackButton: false,
  },
  load: async () => (await import('./src/views/store-screen')).StoreScreen,
});
