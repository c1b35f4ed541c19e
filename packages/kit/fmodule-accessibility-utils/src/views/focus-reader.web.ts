import type {FocusReader} from './focus-reader.types';

export const focusReader: FocusReader = view => {
  const element = view as unknown as HTMLElement;
  // A heading or a text takes the focus only when told that it may.
  if (element.tabIndex < 0) element.tabIndex = -1;
  // Whoever moves the reader has brought the place into view.
  element.focus({preventScroll: true});
};
