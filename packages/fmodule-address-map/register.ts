import {registerScreens} from '@lmco/smodule-navigation';
import {preloadMap} from '@lmco/utils-map';
import {MapScreenName} from './src/ids';

// In the root stack it covers the tabs: without an address they lead nowhere.
registerScreens('RootStack', {
  name: MapScreenName,
  load: async () => {
    void preloadMap();
    const {MapScreen, t} = await import('./src/views/map-screen');
    return {default: MapScreen, title: t('title')};
  },
});
