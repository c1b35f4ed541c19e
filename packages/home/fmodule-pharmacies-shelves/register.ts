import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens} from '@lmco/smodule-navigation';
import {moduleId, PHARMACIES_SCREEN} from './src/screen/ids';
import {definitionId} from './src/shelves/ids';

regModuleLoader(moduleId, () => import('./src/screen/module'));
regModuleLoader(definitionId, () => import('./src/shelves/module'));

registerScreens('RootStack', {
  name: PHARMACIES_SCREEN,
  // Always for the customer's own address, because a link can't contain another one.
  address: {path: 'pharmacies', read: () => ({flags: {analyticsParams: {}}})},
  load: async () => {
    const {PharmaciesScreenConnected, t} = await import('./src/screen/views/pharmacies-screen');
    return {default: PharmaciesScreenConnected, title: t('title')};
  },
});
