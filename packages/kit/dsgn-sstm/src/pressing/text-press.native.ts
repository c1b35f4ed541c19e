import type {TextPress} from './text-press.types';

export const textPress: TextPress = onPress => ({role: 'link', onPress: onPress && (() => onPress())});
