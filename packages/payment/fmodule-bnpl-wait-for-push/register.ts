import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, whiteScreenOptions} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import {BNPL_WEB_VIEW, definitionId, MODAL_BNPL_WAIT_FOR_PUSH} from './src/ids';

regModuleLoader(definitionId, () => import('./src/bnpl/module'));
regLinkLoader(['checkout'], async () => (await import('./src/bnpl/deeplink')).handleDeeplinks);

registerScreens('CheckoutStack', [
  {
    name: BNPL_WEB_VIEW,
    options: whiteScreenOptions,
    load: async () => {
      const {BNPLWebViewScreen, t} = await import('./src/bnpl/bnpl-web-view-screen');
      return {default: BNPLWebViewScreen, title: t('title')};
    },
  },
  {
    name: MODAL_BNPL_WAIT_FOR_PUSH,
    options: whiteScreenOptions,
    load: async () => {
      const {BNPLWaitForPushModal, t} = await import('./src/wait/wait-for-push-modal');
      return {default: BNPLWaitForPushModal, title: t('title')};
    },
  },
]);
