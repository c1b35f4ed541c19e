import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import {MODAL_BNPL_INSTALLMENT_INFO, moduleId} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'), {preload: true});
regLinkLoader(
  ({pathFragments: [kind, page]}) => kind === 'profile' && page === 'bnpl',
  async () => (await import('./src/deeplink')).handleDeeplinks,
);

registerScreens('RootStack', {
  name: MODAL_BNPL_INSTALLMENT_INFO,
  options: transparentScreenOptions,
  load: async () => {
    const {BNPLInfoModal, t} = await import('./src/views/info/bnpl-info-modal');
    return {default: BNPLInfoModal, title: t('paymentInInstallments')};
  },
});
