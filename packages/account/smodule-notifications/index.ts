export {
  getConsentsBannerWasClosedFromEnv,
  getConsentsBannerWasClosedFromProvider,
  makeSharedNotifications,
  publicNotificationsApi,
} from './src/api';
export type {NotificationCenterFlags, NotificationConsentsFlags} from './src/ids';
export {
  NOTIFICATION_CENTER_SCREEN_NAME,
  NOTIFICATION_CONSENTS_SCREEN_NAME,
  notificationsInstanceId,
} from './src/ids';
export {
  notificationConsentsDeepLinkNavigator,
  notificationHistoryDeepLinkNavigator,
} from './src/navigators';
