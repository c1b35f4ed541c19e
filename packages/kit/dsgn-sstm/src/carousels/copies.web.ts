import type {KeepKeyboardOut} from './copies.types';

/** A finger still presses them. */
export const keepKeyboardOut: KeepKeyboardOut = row => {
  // Only what is hidden within the row: the page around it may be covered for a moment.
  const hidden = ':scope [aria-hidden="true"] [tabindex="0"]';
  for (const control of (row as HTMLElement).querySelectorAll<HTMLElement>(hidden)) control.tabIndex = -1;
};
