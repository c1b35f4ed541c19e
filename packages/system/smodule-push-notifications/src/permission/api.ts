import {permissionsTracker} from './ids';

export const spawnNotificationsPermissionsTracker = permissionsTracker.spawn;

export const makeSpawnSharedPermissionsTracker = () => ({
  id: permissionsTracker.moduleId,
  run: (resolve: () => void): void => {
    void spawnNotificationsPermissionsTracker();
    resolve();
  },
});
