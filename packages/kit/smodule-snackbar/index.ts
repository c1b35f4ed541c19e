export {
  deprecatedSnackbarApi,
  handleShowNotification,
  makeSnackbarShowEffect,
  moduleId,
  publicSnackbarApi,
  snackbarInstanceId,
  uniqId,
} from './src/api';
export type {SnackbarMsg} from './src/messages';
export {makeHideSnackbarMsg, makeShowSnackbarMsg, makeSnackbarButtonPressedMsg} from './src/messages';
export {SnackbarNotificationService} from './src/notification-gate';
export {DEFAULT_NOTIFICATION_MARGINS, NotificationDuration, NotificationPositions} from './src/notifications';
export type {SnackbarRequest} from './src/request';
