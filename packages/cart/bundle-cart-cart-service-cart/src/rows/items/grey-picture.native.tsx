import {FilterImage} from 'react-native-svg/filter-image';
import type {GreyPicture as Type} from './grey-picture.types';

// Styles can make an image grey only on Android.
const grey = [{name: 'feColorMatrix', type: 'saturate', values: 0}] as const;

export const GreyPicture: Type = ({uri, size, onError}) => (
  <FilterImage
    source={{uri}}
    filters={[...grey]}
    resizeMode="cover"
    onError={onError}
    style={{width: size, height: size}}
  />
);
