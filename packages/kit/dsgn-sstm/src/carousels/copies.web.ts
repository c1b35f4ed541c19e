import type {ExcludeFromTabOrder} from './copies.types';

/** Touches on the hidden cards still work. */
export const excludeFromTabOrder: ExcludeFromTabOrder = row => {
  // Only elements hidden within the row count, because the screen around it can be hidden for a moment too.
  const hidden = ':scope [aria-hidden="true"] [tabindex="0"]';
  for (const control of (row as HTMLElement).querySelectorAll<HTMLElement>(hidden)) control.tabIndex = -1;
};
