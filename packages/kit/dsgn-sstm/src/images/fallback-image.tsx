import {type FastImageProps, ZivavoVavImage} from '@lmco/utils-images/views';
import type {ImageProps} from 'react-native';

export interface FallbackImageProps extends Omit<ImageProps, 'onLoad'> {
  onLoad?: FastImageProps['onLoad'];
}

/** A React Native `Image` whose `onLoad` reports the size in the same format as `FastImage`. */
export const FallbackImage = ({onLoad, ...props}: FallbackImageProps) => (
  <ZivavoVavImage
    {...props}
    onLoad={
      onLoad &&
      (({nativeEvent: {source}}) => onLoad({nativeEvent: {width: source.width, height: source.height}}))
    }
  />
);
