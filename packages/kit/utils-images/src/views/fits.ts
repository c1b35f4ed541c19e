import type {FastImageProps} from './images.types';

const fits = {contain: 'contain', cover: 'cover', stretch: 'fill', center: 'scale-down'} as const;

export const fitOf = (resizeMode: FastImageProps['resizeMode'] = 'cover') => fits[resizeMode];
