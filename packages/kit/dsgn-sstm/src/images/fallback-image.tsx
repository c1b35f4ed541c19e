import {type FastImageProps, ZivavoVavImage} from '@lmco/utils-images/views';
import type {ImageProps} from 'react-native';

export interface FallbackImageProps extends Omit<ImageProps, 'onLoad'> {
  onLoad?: FastImageProps['onLoad'];
}

/** The plain picture, which tells its size as the fast one does. */
export const FallbackImage = ({onLoad, ...props}: FallbackImageProps) => (
  <ZivavoVavImage
    {...props}
    onLoad={
      onLoad &&
      (({nativeEvent: {source}}) => onLoad({nativeEvent: {width: source.width, height: source.height}}))
    }
  />
);
