export {AdsAnimation, AdsAnimationWrapper} from './src/views/ads-animation';
export {AdsBannerNoImage} from './src/views/ads-banner-no-image';
export {AdsImageBanner} from './src/views/ads-image-banner';
export {AdsMarker, ItemMarker} from './src/views/ads-marker';
export {InfinityCarousel} from './src/views/infinity-carousel';
