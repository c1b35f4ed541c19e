export {etaTrackLogs} from './src/eta-track-logs';
export {
  eventTrackerPublicApi,
  makeSharedEventTracking,
  spawnEventTrackingModule,
  togggleEnableAnalyticsTrackingTool,
} from './src/events/api';
export {SessionDebugger} from './src/session-debugger';
