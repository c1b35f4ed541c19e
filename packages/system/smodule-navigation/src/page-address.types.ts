import type {NavigationState} from './types';

/**
 * In the browser the app can be opened at any screen's address. The start-up knows nothing of that: it opens the main
 * pages, and the first time it does, the screen that was asked for opens on them.
 */
export type WithRequestedPage = (
  pages: NavigationState,
  root: NavigationState | undefined,
) => NavigationState;
