import type {ViewStyle} from 'react-native';

export const sideways: ViewStyle = {};
