import type {FocusScreenReader} from './focus-reader.types';

export const focusScreenReader: FocusScreenReader = view => {
  const element = view as unknown as HTMLElement;
  // Headings and texts can be focused only if they have a tabindex.
  if (element.tabIndex < 0) element.tabIndex = -1;
  // The caller has already scrolled the element into view.
  element.focus({preventScroll: true});
};
