import {registerScreens} from '@lmco/smodule-navigation';
import {REVIEWS_LIST_SCREEN} from './src/ids';

registerScreens('HomeStack', {
  name: REVIEWS_LIST_SCREEN,
  address: {
    path: 'restaurants/:storeId/reviews',
    read: ({storeId = ''}) => (/^\d+$/.test(storeId) ? {storeId} : undefined),
    write: ({storeId}) => ({storeId}),
  },
  load: async () => {
    const {ReviewsListScreen, t} = await import('./src/views/reviews-list-screen');
    return {default: ReviewsListScreen, title: t('title')};
  },
});
