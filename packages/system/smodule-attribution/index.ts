export {makeSpawnAdjustModule, spawnAdjustModule} from './src/api';
export type {ConvertedLink} from './src/effects';
export {
  makeConvertUniversalLinkEffect,
  makeCreateAdjustEffect,
  makeGetAdid,
  makeGetGpsIdfa,
  makeGetIdfa,
  makeGetOaid,
  makePushNotificationToken,
  makeSetSessionCallbackParams,
  makeWillOpenApp,
} from './src/effects';
export {instanceModuleId, moduleId, uniqId} from './src/ids';
export type {MarketingPushClient} from './src/marketing-push';
export {
  getInitialPushLink,
  makeGetInitialNotificationEffect,
  makeGetMindboxInitialPushLink,
  makeInitMindBoxClientEffect,
  makeMindboxRemoveSubscriptionEffect,
  makeMindboxSubscribePushClickEffect,
  makeUnionUserMindboxEffect,
  setMarketingPushClient,
} from './src/marketing-push';
export {EMsg} from './src/messages';
export {adjustLink, linkTrackerAdjust, linkTrackerAdjustHuawei} from './src/settings';
