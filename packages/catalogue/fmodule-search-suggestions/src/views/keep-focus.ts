import type {MouseEvent} from 'react';

/**
 * Keeps the focus in the search field, and so the keyboard open, when something below the field is pressed.
 * Phones do this by themselves. In a browser, the pressed button would take the focus, and lose it when it
 * disappears.
 */
export const keepFocus =
  process.env.EXPO_OS === 'web' ? {onMouseDown: (event: MouseEvent) => event.preventDefault()} : undefined;
