import type {ViewStyle} from 'react-native';

/** The browser handles only horizontal movements. Pulling down belongs to the slides. */
export const sideways = {touchAction: 'pan-x'} as ViewStyle;
