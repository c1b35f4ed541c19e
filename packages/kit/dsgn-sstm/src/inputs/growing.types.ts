import type {StyleProp, TextStyle} from 'react-native';

/** Lets a field of several lines get higher with its text. */
export type Growing = StyleProp<TextStyle>;
