import type {FastImageProps} from '@lmco/utils-images/views';
import type {ImageURISource} from 'react-native';

/** A picture of the app itself, or a remote one. */
export type PictureSource = number | ImageURISource;

export type ResizeMode = NonNullable<FastImageProps['resizeMode']>;
