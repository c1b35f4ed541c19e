export {
  makeCancelOrderLiveActivityMsg,
  makeSharedLiveActivities,
  makeShowOrderLiveActivityEffect,
  spawnLiveActivities,
} from './src/api';
export {liveactivityInstanceId} from './src/ids';
export {getLiveActivityState} from './src/live-activity-state';
