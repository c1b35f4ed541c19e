import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {EProductCustomInputScreens, productCustomInput} from './src/ids';

regModuleLoader(productCustomInput.moduleId, () => import('./src/module'));

registerScreens('RootStack', {
  name: EProductCustomInputScreens.PRODUCT_CUSTOM_INPUT_MODAL,
  options: transparentScreenOptions,
  preload: true,
  initialParams: {screenTestID: EProductCustomInputScreens.PRODUCT_CUSTOM_INPUT_MODAL},
  load: async () => {
    const {ProductCustomInputModal, t} = await import('./src/views/custom-input-modal');
    return {default: ProductCustomInputModal, title: t('labels.title')};
  },
});
