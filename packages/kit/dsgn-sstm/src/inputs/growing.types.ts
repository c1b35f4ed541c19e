import type {StyleProp, TextStyle} from 'react-native';

/** Lets a multiline input grow with its text. */
export type AutoGrowStyle = StyleProp<TextStyle>;
