export {
  deprecatedPushNotificationsApi,
  getRemoteMsgTokenFromEnv,
  makeSpawnSharedPushNotifications,
  publicPushNotificationsApi,
  publicPushPermissionApi,
  spawnPushNotifications,
} from './src/api';
export {remoteNotificationModuleId} from './src/ids';
export {makeSpawnSharedPermissionsTracker, spawnNotificationsPermissionsTracker} from './src/permission/api';
export {moduleId} from './src/permission/ids';
export type {PushPermission} from './src/platform.types';
