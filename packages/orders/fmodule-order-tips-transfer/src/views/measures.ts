import type {ViewStyle} from 'react-native';

/** Height of the photos. */
export const PARTNER_IMAGE_SIZE = 150;
/** Share of the window width for one photo. The next photo is partly visible at the side. */
export const SCREEN_WIDTH_PART = 0.5;
export const MIN_CARD_WIDTH = 170;
/** The texts about a partner move twice as far as the photos, so that both change in the same time. */
export const DATA_CAROUSEL_SPEED_MULTIPLIER = 2;

export const getCardWidth = (windowWidth: number): number =>
  Math.max(windowWidth * SCREEN_WIDTH_PART, MIN_CARD_WIDTH);

/** Browsers need to know where a row may stop. Native platforms count from the first photo by themselves. */
export const getSnapPadding = (inset: number): ViewStyle => ({scrollPaddingLeft: inset}) as ViewStyle;
