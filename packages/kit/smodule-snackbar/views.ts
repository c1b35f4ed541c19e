export type {SnackbarManagerProps} from './src/views/manager';
export {
  ConnectedSnackbarManager,
  ConnectedSnackbarManager as NotificationsTarget,
  SnackbarManager,
} from './src/views/manager';
export type {ShowNotification} from './src/views/notifications';
export {NotificationsContext, useShowNotification} from './src/views/notifications';
export {Slide} from './src/views/slide';
