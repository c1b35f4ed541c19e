import {constants, EPaddings, ERoundings} from '@lmco/core-theme';
import {ESize} from '../tokens/older-kit';

export const ROW_HEIGHT = {s: 36, m: 40};

/** The width of one of three equal columns, in percent. */
export const COLUMN_FRACTION = 100 / 3;

export const TOP_BAR_CONTAINER_HEIGHT = ESize.s56;

/** How much of a row's width isn't available for its text, in points. */
export const rowWidths = {
  get WINDOW_WIDTH() {
    return constants.windowWidth;
  },
  IMAGE_WITH_PADDING: 56,
  BUTTON_WITH_PADDING: 40,
  SIDE_PADDINGS: 32,
};

export const anchorRounding = ERoundings.x12;

const MINIMAL_BAR_HEIGHT = 48;

/** A bar with controls is at least as high as they are, unless its height is 0. */
export const getBarHeight = (height: number, isWithControls: boolean) =>
  isWithControls && height !== 0 ? Math.max(MINIMAL_BAR_HEIGHT, height) : height;

export const getBottomPadding = (inset: number, padding?: number) =>
  process.env.EXPO_OS === 'ios' ? inset : padding || 2 * inset;

/**
 * The offset for a `KeyboardAvoidingView` around a screen. The screen already leaves space for the system bar at the
 * bottom. The keyboard covers that space too, except for a margin below the screen's buttons.
 */
export const getKeyboardOffset = (bottomInset: number) => Math.min(0, EPaddings.x6 - bottomInset);

const imageWidths = [
  {screen: 360, image: 215},
  {screen: 390, image: 258},
  {screen: 430, image: 346},
];

/** The maximum width of a small picture, or `undefined` on wide screens. */
export const getSmallImageMaxWidth = (screenWidth: number) =>
  imageWidths.find(({screen}) => screenWidth <= screen)?.image;
