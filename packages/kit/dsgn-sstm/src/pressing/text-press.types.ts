import type {TextProps} from 'react-native';

/** For a run of text that is pressed like a link. */
export type TextPress = (onPress: (() => void) | undefined) => TextProps;
