import {regEffectLoader} from '@lmco/core-runtime';
import {registerScreens, storeScreenName} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import {effectMsgs} from './src/effects';

regEffectLoader(effectMsgs.loadPrompts.type, () => import('./src/prompt-list'), {preload: true});

regLinkLoader(['main_page'], async () => (await import('./src/deeplink')).handleDeepLinks);

registerScreens('RootStack', {
  name: storeScreenName,
  // The main screen has the app's root address, however it was opened.
  address: {path: '', read: () => ({})},
  initialParams: {
    analyticsParams: {source: 'app_launch'},
    screenTestID: storeScreenName,
    showBackButton: false,
  },
  load: async () => (await import('./src/views/store-screen')).StoreScreen,
});
