import type {ViewStyle} from 'react-native';

/** On phones, lists stop at every page by default. */
export const pageStop: ViewStyle = {};
