import type {ViewStyle} from 'react-native';

/** The height of the faces. */
export const PARTNER_IMAGE_SIZE = 150;
/** So much of the window's width a face has for itself: the next one looks in from the side. */
export const SCREEN_WIDTH_PART = 0.5;
export const MIN_CARD_WIDTH = 170;
/** What is said of a partner moves twice as far as the faces, so both change places in the same time. */
export const DATA_CAROUSEL_SPEED_MULTIPLIER = 2;

export const getCardWidth = (windowWidth: number): number =>
  Math.max(windowWidth * SCREEN_WIDTH_PART, MIN_CARD_WIDTH);

/** Browsers need to know where a row may come to rest; phones count from the first face by themselves. */
export const restingBeside = (inset: number): ViewStyle => ({scrollPaddingLeft: inset}) as ViewStyle;
