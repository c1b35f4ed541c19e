import type {MouseEvent} from 'react';

/**
 * What is pressed under a search field leaves it the focus, and so the keyboard. Phones do so by themselves; in a
 * browser a button would take the focus, and lose it when it goes away with its press.
 */
export const keepFocus =
  process.env.EXPO_OS === 'web' ? {onMouseDown: (event: MouseEvent) => event.preventDefault()} : undefined;
