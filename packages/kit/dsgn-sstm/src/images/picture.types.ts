import type {ImageURISource} from 'react-native';

/** A picture bundled with the app, or a remote one. */
export type PictureSource = number | ImageURISource;
