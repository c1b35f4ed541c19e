import {FImage} from '@lmco/dsgn-sstm/views';
import type {ImageStyle} from 'react-native';
import type {GreyPicture as Type} from './grey-picture.types';

const grey = {filter: 'grayscale(1)'} as ImageStyle;

export const GreyPicture: Type = ({uri, size, onError}) => (
  <FImage
    source={{uri}}
    resizeMode="cover"
    onError={() => onError(uri)}
    style={[{width: size, height: size}, grey]}
  />
);
