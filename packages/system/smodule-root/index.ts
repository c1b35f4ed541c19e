export {
  getAwaitedDeeplink,
  getInitialDeeplink,
  getInitialDeeplinkRoute,
  getRootModule,
  initRootModule,
  publicRootApi,
  reopenLastLink,
  spawnRootModule,
  startInNewWindow,
} from './src/api';
export type {
  CoordinateRequest,
  DeeplinkEvent,
  EventHandler,
  EventType,
  LinkHandler,
} from './src/events';
export {
  APP_COORDINATE_EVENT_TYPE,
  DEEPLINK_EVENT_TYPE,
  getEventHandlers,
  raiseEvent,
  regEventHandler,
  regLinkLoader,
  STARTUP_EVENT_TYPE,
} from './src/events';
export {rootModuleInstanceId} from './src/ids';
export {checkIsDeeplinkWithCustomAuthFlow, DeeplinksWithCustomAuthFlow} from './src/links/custom-auth';
export {makeClickstreamCollectDeepLinkEffect} from './src/links/effects';
export {parseDeepLink} from './src/links/parse';
export {isAppPlace} from './src/links/site';
export type {DeeplinkEventData, ParsedDeepLink} from './src/links/types';
export {makeCompleteStepMsg, makeFailedStepMsg, makeInitStepMsg} from './src/messages';
export type {PushNotification} from './src/push';
export {getTrackNotificationEffects, readPush} from './src/push';
