import {modalScreenOptions, registerScreens, whiteScreenOptions} from '@lmco/smodule-navigation';
import {CHANGE_COMMENT_SCREEN} from './src/ids';

registerScreens('RootStack', {
  name: CHANGE_COMMENT_SCREEN,
  options: {...modalScreenOptions, ...whiteScreenOptions},
  initialParams: {screenTestID: CHANGE_COMMENT_SCREEN},
  load: async () => {
    const {ChangeCommentModal, t} = await import('./src/views/change-comment-modal');
    return {default: ChangeCommentModal, title: t('title')};
  },
});
