import {constants} from '@lmco/core-theme';
import {ZivavoVavImage} from '@lmco/utils-images/views';
import type {ImageProps} from 'react-native';
import {HEADER_IMAGE_SIZE, HEADER_SMALL_IMAGE_SIZE} from '../modals/measures';

export interface HeaderImageProps extends ImageProps {
  imageSize?: number;
}

/** The square picture at the top of a modal card. */
export const HeaderImage = ({
  imageSize = HEADER_IMAGE_SIZE,
  resizeMode = 'contain',
  style,
  ...props
}: HeaderImageProps) => {
  const side = constants.isScreenSmall ? HEADER_SMALL_IMAGE_SIZE : imageSize;
  return <ZivavoVavImage {...props} resizeMode={resizeMode} style={[{width: side, height: side}, style]} />;
};
