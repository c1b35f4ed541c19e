export {AdsModule} from './src/ads-module';
export {BannersBlock} from './src/banners-block';
export {BIG_BANNER_HEIGHT} from './src/big-banner-sizes';
export {useSpawnAdsModel, useSpawnedAdsModel} from './src/hooks';
export {
  AdsBannerWrapper,
  AdsBottomSheetTrigger,
  AdsPageSheet,
  AdsShelfWrapper,
  StandaloneAdsModule,
} from './src/late';
export {AdsShelfCarousel} from './src/shelf/carousel';
export {useAdsModuleHeight} from './src/use-height';
export {VisibilityDetector} from './src/visibility-detector';
