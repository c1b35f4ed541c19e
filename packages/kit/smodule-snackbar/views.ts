export {
  ConnectedSnackbarManager,
  ConnectedSnackbarManager as NotificationsTarget,
  SnackbarManager,
} from './src/views/manager';
export {NotificationsContext, useShowNotification} from './src/views/notifications';
export {Slide} from './src/views/slide';
