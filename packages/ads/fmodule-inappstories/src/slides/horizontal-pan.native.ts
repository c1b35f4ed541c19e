import type {ViewStyle} from 'react-native';

export const horizontalPanOnly: ViewStyle = {};
