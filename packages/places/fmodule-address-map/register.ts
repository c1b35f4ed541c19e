import {registerScreens} from '@lmco/smodule-navigation';
import {preloadMap} from '@lmco/utils-map';
import {MapScreenName} from './src/ids';

// In the root stack it covers the tabs: without an address they lead nowhere.
registerScreens('RootStack', {
  name: MapScreenName,
  load: async () => {
    const {MapScreen, t} = await import('./src/views/map-screen');
    // The question comes first: on a slow network the map would share the line with it for seconds.
    void preloadMap();
    return {default: MapScreen, title: t('title')};
  },
});
