import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {ASK_APP_REVIEW_SCREEN, askAppReview} from './src/ids';

regModuleLoader(askAppReview.moduleId, () => import('./src/module'));

registerScreens('RootStack', {
  name: ASK_APP_REVIEW_SCREEN,
  options: transparentScreenOptions,
  initialParams: {screenTestID: ASK_APP_REVIEW_SCREEN},
  load: async () => {
    const {AskAppReviewModal, t} = await import('./src/views/ask-app-review-modal');
    return {default: AskAppReviewModal, title: t('title')};
  },
});
