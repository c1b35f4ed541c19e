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
export {
  MsgType,
  makeCloseSoftUpdateModal,
  makeHardScreenUpdateWasShowed,
  makeShowUpdateModalIfNeeded,
  makeSoftBannerUpdateWasShowed,
  makeSoftModalUpdateWasShowed,
  makeUpdateButtonPressed,
} from './src/messages';
export {createMarketLinksContainer} from './src/store/container';
export {convertedData} from './src/store/converted-data';
export type {MarketLinksOptions} from './src/store/market-links';
export {createMarketLinks, MarketLinks} from './src/store/market-links';
export {makeCheckServiceAvailabilityEffect} from './src/store/services';
