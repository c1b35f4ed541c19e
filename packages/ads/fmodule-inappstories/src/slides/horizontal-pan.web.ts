import type {ViewStyle} from 'react-native';

/** The browser handles only horizontal gestures, because a vertical one closes the slides. */
export const horizontalPanOnly = {touchAction: 'pan-x'} as ViewStyle;
