import type {KeyboardEvent} from 'react';
import type {TextPress} from './text-press.types';

// As the controls of the kit look while they are pressed.
const style = document.createElement('style');
style.textContent = '[role=link]:active {opacity: 0.6}';
document.head.append(style);

/** A browser lets only real links be reached and pressed by keyboard; other texts need to be told how. */
export const textPress: TextPress = onPress => {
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
