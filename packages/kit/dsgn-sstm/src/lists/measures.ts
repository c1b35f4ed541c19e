import {EPaddings, StyleRuntime} from '@lmco/core-theme';

/** Milliseconds between the scroll events that a list's screen hears. */
export const EVENT_THROTTLE = 16;
export const LIST_SCREEN_EDGES = ['top'] as const;
export const SEPARATOR_HEIGHT = 8;

/** The looks of a list while it fetches. */
export const flatListContainerStyleFetching = {paddingHorizontal: EPaddings.x8, paddingBottom: 0};
export const flatListFooterComponentStyle = {height: 286};

/** Milliseconds before a carousel moves by itself, and between its steps. */
export const DEFAULT_CAROUSEL_AUTO_SCROLL_DELAY = 2000;
export const DEFAULT_CAROUSEL_AUTO_SCROLL_INTERVAL = 2000;

export const LIST_CARD_SIZE = 48;
export const LIST_SPACING = EPaddings.x4;

/** How many small cards stand side by side across the screen. */
export const getMaxElementsThatFit = ({paddingHorizontal = 0}: {paddingHorizontal?: number}) => {
  const room = StyleRuntime.screen.width - 2 * EPaddings.x6 - 2 * paddingHorizontal;
  return Math.max(0, Math.floor(room / (LIST_CARD_SIZE + LIST_SPACING)));
};

/** What a list shows while its first page loads. */
export const SCREEN_LIST_SKELETONS = Array.from({length: 4}, () => ({type: 'skeleton'}) as const);
