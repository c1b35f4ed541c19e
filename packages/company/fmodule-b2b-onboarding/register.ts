import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {B2B_ONBOARDING_SCREENS, moduleId} from './src/ids';

const {MAIN} = B2B_ONBOARDING_SCREENS;

regModuleLoader(moduleId, () => import('./src/module'));

registerScreens('RootStack', {
  name: MAIN,
  options: transparentScreenOptions,
  initialParams: {screenTestID: MAIN},
  load: async () => {
    const {B2bOnboardingNewModal, t} = await import('./src/views/onboarding-modal');
    return {default: B2bOnboardingNewModal, title: t('title')};
  },
});
