export {useIsZivavoVavActive} from './src/views/hooks';
export type {FastImageProps} from './src/views/images.types';
export {
  FastImage,
  ZivavoVavBackgroundImage,
  ZivavoVavFastImage,
  ZivavoVavImage,
} from './src/views/network-aware-images';
