export {
  getAppUpdateStateFromEnv,
  instanceModuleId,
  makeSharedAppUpdate,
  moduleId,
  publicAppUpdateApi,
  SOFT_UPDATE_APP_MODAL,
  spawnAppUpdateModule,
  UPDATE_APP_SCREEN,
} from './src/api';
export {createAppVersionStateProvider, EAppVersionState} from './src/app-version-state';
export type {CloseType, UpdatePlace} from './src/messages';
export {
  MsgType,
  makeCloseSoftUpdateModal,
  makeHardScreenUpdateWasShowed,
  makeShowUpdateModalIfNeeded,
  makeSoftBannerUpdateWasShowed,
  makeSoftModalUpdateWasShowed,
  makeUpdateButtonPressed,
} from './src/messages';
export type {State as AppUpdateState} from './src/state';
export {createMarketLinksContainer} from './src/store/container';
export type {LinkItem, StoreKey} from './src/store/converted-data';
export {convertedData} from './src/store/converted-data';
export type {MarketLink, MarketLinksOptions} from './src/store/market-links';
export {createMarketLinks, MarketLinks} from './src/store/market-links';
export type {ServiceAvailability} from './src/store/services';
export {makeCheckServiceAvailabilityEffect} from './src/store/services';
