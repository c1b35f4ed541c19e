import type {ImageURISource} from 'react-native';

/** A picture of the app itself, or a remote one. */
export type PictureSource = number | ImageURISource;
