import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, whiteScreenOptions} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import {definitionId, LANDING_DISPLAY_SCREEN, LINK_PATH} from './src/ids';

regModuleLoader(definitionId, () => import('./src/module'));
regLinkLoader([LINK_PATH], async () => (await import('./src/deeplink')).handleDeeplinks);

registerScreens('RootStack', {
  name: LANDING_DISPLAY_SCREEN,
  options: whiteScreenOptions,
  initialParams: {screenTestID: LANDING_DISPLAY_SCREEN},
  load: async () => (await import('./src/views/landing-display-screen')).LandingDisplayScreen,
});
