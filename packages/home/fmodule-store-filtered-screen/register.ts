import {registerScreens} from '@lmco/smodule-navigation';
import {makeListAddress, STORE_FILTERED_SCREEN} from './src/ids';

registerScreens('RootStack', {
  name: STORE_FILTERED_SCREEN,
  address: makeListAddress('stores'),
  load: async () => {
    const {StoreFilteredScreenConnected, t} = await import('./src/views/store-filtered-screen');
    return {default: StoreFilteredScreenConnected, title: t('title')};
  },
});
