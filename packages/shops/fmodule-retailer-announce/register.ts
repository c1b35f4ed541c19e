import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {ANNOUNCE_MODAL, ANNOUNCE_MODAL_TEST_ID, retailerAnnounce} from './src/ids';

regModuleLoader(retailerAnnounce.moduleId, () => import('./src/module'));

registerScreens('RootStack', {
  name: ANNOUNCE_MODAL,
  options: transparentScreenOptions,
  initialParams: {screenTestID: ANNOUNCE_MODAL_TEST_ID},
  load: async () => {
    const {ConnectedView, t} = await import('./src/views/announce-modal');
    return {default: ConnectedView, title: t('title')};
  },
});
