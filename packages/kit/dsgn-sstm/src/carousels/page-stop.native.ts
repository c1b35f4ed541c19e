import type {ViewStyle} from 'react-native';

/** Lists of phones stop at every page by themselves. */
export const pageStop: ViewStyle = {};
