import {regEffectLoader, regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {EFFECTS_PREFIX, USER_FEEDBACK_SCREEN, userFeedback} from './src/ids';

regModuleLoader(userFeedback.moduleId, () => import('./src/module'));
regEffectLoader(EFFECTS_PREFIX, () => import('./src/handlers'));

registerScreens('RootStack', {
  name: USER_FEEDBACK_SCREEN,
  options: transparentScreenOptions,
  load: async () => {
    const {UserFeedbackScreen, t} = await import('./src/views/user-feedback-screen');
    return {default: UserFeedbackScreen, title: t('screen')};
  },
});
