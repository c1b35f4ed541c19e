import type {FastImageProps} from './images.types';

const objectFitByResizeMode = {
  contain: 'contain',
  cover: 'cover',
  stretch: 'fill',
  center: 'scale-down',
} as const;

export const getObjectFit = (resizeMode: FastImageProps['resizeMode'] = 'cover') =>
  objectFitByResizeMode[resizeMode];
