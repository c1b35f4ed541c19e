import {EPaddings, StyleRuntime} from '@lmco/core-theme';

/** Milliseconds between a list's scroll events. */
export const EVENT_THROTTLE = 16;
export const LIST_SCREEN_EDGES = ['top'] as const;
export const SEPARATOR_HEIGHT = 8;

/** Styles of a list while it loads. */
export const flatListContainerStyleFetching = {paddingHorizontal: EPaddings.x8, paddingBottom: 0};
export const flatListFooterComponentStyle = {height: 286};

/** Milliseconds before a carousel first scrolls by itself, and between the scrolls. */
export const DEFAULT_CAROUSEL_AUTO_SCROLL_DELAY = 2000;
export const DEFAULT_CAROUSEL_AUTO_SCROLL_INTERVAL = 2000;

export const LIST_CARD_SIZE = 48;
export const LIST_SPACING = EPaddings.x4;

/** Returns how many small cards fit side by side on the screen. */
export const getMaxElementsThatFit = ({paddingHorizontal = 0}: {paddingHorizontal?: number}) => {
  const room = StyleRuntime.screen.width - 2 * EPaddings.x6 - 2 * paddingHorizontal;
  return Math.max(0, Math.floor(room / (LIST_CARD_SIZE + LIST_SPACING)));
};

/** The rows that a list shows while its first page loads. */
export const SCREEN_LIST_SKELETONS = Array.from({length: 4}, () => ({type: 'skeleton'}) as const);
