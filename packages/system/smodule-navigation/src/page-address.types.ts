import type {NavigationState} from './types';

/**
 * Adds the screen of the browser's address to the main screens when these first open. The browser can open
 * the app at the address of any screen, but the startup code opens only the main screens.
 */
export type WithRequestedPage = (
  pages: NavigationState,
  root: NavigationState | undefined,
) => NavigationState;
