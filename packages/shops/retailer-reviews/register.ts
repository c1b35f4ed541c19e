import {registerScreens} from '@lmco/smodule-navigation';
import {REVIEWS_LIST_SCREEN} from './src/ids';

registerScreens('HomeStack', {
  name: REVIEWS_LIST_SCREEN,
  isKept: true,
  load: async () => {
    const {ReviewsListScreen, t} = await import('./src/views/reviews-list-screen');
    return {default: ReviewsListScreen, title: t('title')};
  },
});
