import type {TextProps} from 'react-native';

/** Props for text that can be pressed like a link. */
export type TextPress = (onPress: (() => void) | undefined) => TextProps;
