import {registerScreens, whiteScreenOptions} from '@lmco/smodule-navigation';
import {ORDER_CANCELLATION_COMMENT_SCREEN, ORDER_CANCELLATION_REASONS_SCREEN} from './ids';

export const activateNavigation = (): void =>
  registerScreens('RootStack', [
    {
      name: ORDER_CANCELLATION_REASONS_SCREEN,
      load: async () => {
        const {OrderCancellationReasonsScreenConnected, t} = await import('./views/reasons-screen');
        return {default: OrderCancellationReasonsScreenConnected, title: t('cancellationReasons')};
      },
    },
    {
      name: ORDER_CANCELLATION_COMMENT_SCREEN,
      options: whiteScreenOptions,
      load: async () => {
        const {OrderCancellationCommentScreen, t} = await import('./views/comment-screen');
        return {default: OrderCancellationCommentScreen, title: t('comment')};
      },
    },
  ]);
