export {
  getConsentsBannerWasClosedFromEnv,
  getConsentsBannerWasClosedFromProvider,
  getHistoryFromEnv,
  makeSharedNotifications,
  publicNotificationsApi,
} from './src/api';
export type {History, NotificationRecord, Page, Tabs} from './src/history';
export {PageDTOSchema, TabsDTOSchema} from './src/history';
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
