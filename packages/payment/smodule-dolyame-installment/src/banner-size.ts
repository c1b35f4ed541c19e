import {Dimensions} from 'react-native';

/** The width next to the title of the cart banner: the padding of the row, the icon and its gap. */
const SIDE_WIDTH = 64;
/** A chevron or an icon, and its gap. */
const CHEVRON_WIDTH = 24;
export const TITLE_SIDE_OFFSETS = SIDE_WIDTH + CHEVRON_WIDTH;

const PADDING_BOTTOM = 16;
/** The height of the instalments: bar, amount and date. */
const PARTS_HEIGHT = 46;
const TEXT_HEIGHT = 36;
const GAPS_HEIGHT = 24;
const BUTTON_HEIGHT = 32;
/** On narrower screens, "10 января" takes two lines. */
const MIN_WIDE_SCREEN_WIDTH = 336;
const LINE_HEIGHT = 18;

/** Returns the height of the cart banner without its title. */
export const getCartBannerSize = (hasSchedule: boolean) =>
  hasSchedule
    ? {
        size:
          PADDING_BOTTOM +
          PARTS_HEIGHT +
          GAPS_HEIGHT +
          BUTTON_HEIGHT +
          (Dimensions.get('window').width < MIN_WIDE_SCREEN_WIDTH ? LINE_HEIGHT : 0),
        letters: TEXT_HEIGHT,
      }
    : {size: PADDING_BOTTOM, letters: 0};
