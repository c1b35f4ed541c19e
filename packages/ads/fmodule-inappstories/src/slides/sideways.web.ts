import type {ViewStyle} from 'react-native';

/** The browser takes only a finger that moves sideways: a pull downwards is the slides' own. */
export const sideways = {touchAction: 'pan-x'} as ViewStyle;
