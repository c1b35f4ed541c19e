import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {MODAL_REPLACEMENT_POLICIES, replacementPolicies} from './src/ids';

regModuleLoader(replacementPolicies.moduleId, () => import('./src/module'), {preload: true});

registerScreens('CheckoutStack', {
  name: MODAL_REPLACEMENT_POLICIES,
  options: transparentScreenOptions,
  load: async () => {
    const {ModalReplacementPolicies, t} = await import('./src/views/modal-replacement-policies');
    return {default: ModalReplacementPolicies, title: t('modal.title')};
  },
});
