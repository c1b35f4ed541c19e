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

// It opens over the page from which it is asked for, and the way back leads there: in each of the tabs where goods are,
// in the cart, and over everything else.
registerScreens('HomeStack', screen);
registerScreens('CatalogStack', screen);
registerScreens('CartStack', screen);
registerScreens('RootStack', screen);
