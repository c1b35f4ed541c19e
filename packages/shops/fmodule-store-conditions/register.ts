import {regModuleLoader} from '@lmco/core-runtime';
import {
  modalScreenOptions,
  registerScreens,
  transparentScreenOptions,
  whiteScreenOptions,
} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import {DELIVERY_TERMS_SCREENS, LINK_KIND, moduleId} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'));
regLinkLoader([LINK_KIND], async () => (await import('./src/landing/deeplink')).deeplinkHandler);

registerScreens('RootStack', [
  {
    name: DELIVERY_TERMS_SCREENS.ETA_MODAL,
    options: transparentScreenOptions,
    load: async () => {
      const {EtaModalScreen, t} = await import('./src/eta-modal/eta-modal-screen');
      return {default: EtaModalScreen, title: t('title')};
    },
  },
  {
    name: DELIVERY_TERMS_SCREENS.DELIVERY_TERMS_LANDING_SCREEN,
    address: {path: LINK_KIND},
    options: {...modalScreenOptions, ...whiteScreenOptions},
    load: async () => {
      const {TermsLandingScreen, t} = await import('./src/landing/terms-landing-screen');
      return {default: TermsLandingScreen, title: t('headerTitle')};
    },
  },
]);
