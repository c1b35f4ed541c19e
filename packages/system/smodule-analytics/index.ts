export {
  getAnalyticsModule,
  publicAnalyticsApi,
  spawnAnalyticsModule,
  typedTrackEvent,
} from './src/api';
export {
  makeInitScreenUpdateEffect,
  makeResetAnallyticsEffect,
  makeSetupAnalyticsEffect,
  makeTrackEventEffect,
  makeUpdateAnalyticsEffect,
} from './src/effects';
export {bannerEventsCreator, bannersEventsCreator, catalogEventCreator} from './src/event-creators';
export {
  instanceModuleId,
  instanceModuleId as analyticsInstId,
  moduleId as analyticsModuleId,
  uniqId,
} from './src/ids';
export {
  MsgType,
  makeBeforeInitClientMsg,
  makeResetAnalyticsMsg,
  makeResetAnalyticsMsg as __deprecatedMakeResetAnalyticsMsg,
  makeTrackEventMsg,
  makeTrackEventMsg as __deprecatedMakeTrackEventMsg,
  makeUpdateTraitsMsg,
  makeUpdateTraitsMsg as __deprecatedMakeUpdateTraitsMsg,
} from './src/messages';
export {createAnalyticsModule} from './src/services/analytics-module';
export type {AnalyticsClient} from './src/services/client';
export {createAnalyticsClient} from './src/services/client';
export {commonParamsUpdater} from './src/services/common-params';
export type {AnalyticsContext} from './src/services/context';
export {createAnalyticsContext} from './src/services/context';
export {createParamsEnricher, EAnalyticParamsEnricher} from './src/services/params-enricher';
export type {AnalyticsService} from './src/services/service';
export {createAnalyticsService} from './src/services/service';
export {getAnalyticsServices} from './src/services/shared';
export {getCityTag, getOrderCanceledParams, getRetailerSlugTags} from './src/services/tags';
export {
  ESessionContextMsg,
  initSessionContext,
  makeNotReadySessionContextState,
  makeReadySessionContextState,
  makeUpdateSessionContextMsg,
  SESSION_CONTEXT_STORE,
  updateSessionContext,
} from './src/session';
// All tables of event sources.
export * from './src/sources/app';
export * from './src/sources/first-screen';
export * from './src/sources/offers';
export * from './src/sources/orders';
export * from './src/sources/products';
export type {Traits} from './src/state';
export {getAnonymousIdSelector, getTraitsSelector, StateType} from './src/state';
export {initAnalyticsHandlers, makeInitAnalyticsModule} from './src/tasks';
export {hasTrackedTimeCheckOnce, trackTimeCheckFx} from './src/time-check';
export {regAnonymousIdWatcher, regEventWatcher} from './src/watchers';
