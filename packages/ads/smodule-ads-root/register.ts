import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomerData} from '@lmco/smodule-auth';
import {regLinkLoader} from '@lmco/smodule-root';
import {adsRoot} from './src/ids';
import {msgs} from './src/messages';
import {PLACEMENT_USER_STATE_MAP_KEY} from './src/state';

regModuleLoader(adsRoot.moduleId, () => import('./src/module'));
regCustomerData({
  keys: [PLACEMENT_USER_STATE_MAP_KEY],
  clear: () => adsRoot.send(msgs.authStateChanged()),
});
regLinkLoader(['ads_feedback'], async () => (await import('./src/deeplink')).handleDeeplinks);
