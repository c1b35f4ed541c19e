import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, whiteScreenOptions} from '@lmco/smodule-navigation';
import {searchAddress} from './src/address';
import {definitionId} from './src/ids';

regModuleLoader(definitionId, () => import('./src/module'));

const screen = {
  name: 'SearchScreen',
  options: whiteScreenOptions,
  address: searchAddress,
  preload: true,
  load: async () => {
    const {SearchScreen, t} = await import('./src/views/search-screen');
    return {default: SearchScreen, title: t('title')};
  },
} as const;

// The search opens above the current screen, and "back" returns there. So it is registered in each tab with
// products, in the cart, and above everything else.
registerScreens('HomeStack', screen);
registerScreens('CatalogStack', screen);
registerScreens('CartStack', screen);
registerScreens('RootStack', screen);
