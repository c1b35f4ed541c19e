import type {TextPress} from './text-press.types';

export const getTextPressProps: TextPress = onPress => ({
  role: 'link',
  onPress: onPress && (() => onPress()),
});
