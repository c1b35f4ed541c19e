export {etaTrackLogs} from './src/eta-track-logs';
export {
  eventTrackerPublicApi,
  makeSharedEventTracking,
  spawnEventTrackingModule,
  togggleEnableAnalyticsTrackingTool,
} from './src/events/api';
export {TimeTracker} from './src/performance/time-tracker';
export {SessionDebugger} from './src/session-debugger';
export {waitForTools} from './src/tools-slot';
