import type {KeyboardEvent} from 'react';
import type {TextPress} from './text-press.types';

// The same look as other pressed controls of the kit.
const style = document.createElement('style');
style.textContent = '[role=link]:active {opacity: 0.6}';
document.head.append(style);

/** Browsers support keyboard use only for real links, so other pressable text needs these props. */
export const getTextPressProps: TextPress = onPress => {
  const keyboard = {
    tabIndex: 0,
    onKeyDown: (event: KeyboardEvent) => {
      if (event.key !== 'Enter') return;
      event.stopPropagation();
      onPress?.();
    },
  };
  return {role: 'link', onPress: onPress && (() => onPress()), ...keyboard};
};
