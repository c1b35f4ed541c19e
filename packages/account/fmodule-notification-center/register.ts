import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens} from '@lmco/smodule-navigation';
import {NOTIFICATION_CENTER_SCREEN_NAME} from '@lmco/smodule-notifications';
import {definitionId} from './src/ids';

regModuleLoader(definitionId, () => import('./src/module'));

registerScreens('RootStack', {
  name: NOTIFICATION_CENTER_SCREEN_NAME,
  address: {
    path: 'history_notifications',
    read: ({selectedCategoryKey}) => ({flags: {source: 'deeplink', selectedCategoryKey}}),
    write: () => ({}),
  },
  preload: true,
  load: async () => {
    const {NotificationsFirstFrame, NotificationCenterScreen, t} = await import(
      './src/views/notification-center'
    );
    return {default: NotificationCenterScreen, title: t('modal.title'), known: NotificationsFirstFrame};
  },
});
