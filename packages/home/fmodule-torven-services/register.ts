import {registerScreens} from '@lmco/smodule-navigation';
import {preloadMap} from '@lmco/utils-map';
import {TORVEN_SERVICES} from './src/ids';

registerScreens('RootStack', {
  name: TORVEN_SERVICES,
  isRestoredAfterReload: true,
  load: async () => {
    void preloadMap();
    const {TorvenServicesView, t} = await import('./src/views/torven-services-view');
    return {default: TorvenServicesView, title: t('title')};
  },
});
