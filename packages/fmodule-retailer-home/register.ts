/*
 * Registers the module, the handler of retailer links and the home screen by loaders. Their code
 * sits behind dynamic imports and is fetched when a loader runs; only the ids load at once.
 */
import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import {combineTestID} from '@lmco/utils-views';
import {definitionId, HOME_SCREEN} from './src/ids';

regModuleLoader(definitionId, () => import('./src/module'));
regLinkLoader(['retailer'], async () => (await import('./src/deeplink')).handleDeeplinks);

registerScreens('HomeStack', {
  name: HOME_SCREEN,
  address: 'home',
  initialParams: {screenTestID: combineTestID('HomeStack', HOME_SCREEN)},
  load: async () => (await import('./src/views/home-screen')).HomeScreen,
});
