import {registerScreens} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import {LINK_KIND, CROWNS_SCREEN as name} from './src/ids';

registerScreens('RootStack', {
  name,
  address: {path: LINK_KIND},
  load: async () => {
    const {CrownsScreen, t} = await import('./src/views/crowns-screen');
    return {default: CrownsScreen, title: t('title')};
  },
});
regLinkLoader([LINK_KIND], async () => (await import('./src/deeplink')).deeplinkHandler);
