export {useIsZivavoVavActive} from './src/views/hooks';
export {FastImage} from './src/views/images';
export type {FastImageProps} from './src/views/images.types';
export {ZivavoVavFastImage} from './src/views/network-aware-images';
export {ZivavoVavBackgroundImage, ZivavoVavImage} from './src/views/network-aware-plain-images';
