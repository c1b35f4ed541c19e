export {
  getIsBannerVisible,
  makeSharedPromocodeTimeredBanner,
  publicPromocodeTimeredBannerApi,
  spawnPromocodeTimeredBannerModule,
} from './src/api';
export {instanceModuleId} from './src/ids';
export {EStateType} from './src/state';
export {formatRemainTime} from './src/timer';
