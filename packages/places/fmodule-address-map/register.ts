import {registerScreens} from '@lmco/smodule-navigation';
import {preloadMap} from '@lmco/utils-map';
import {MapScreenName} from './src/ids';

// Registered in the root stack, so that it covers the tabs: they don't work without an address.
registerScreens('RootStack', {
  name: MapScreenName,
  load: async () => {
    const {MapScreen, t} = await import('./src/views/map-screen');
    // Loaded after the screen itself, because on a slow network the map would delay it by seconds.
    void preloadMap();
    return {default: MapScreen, title: t('title')};
  },
});
