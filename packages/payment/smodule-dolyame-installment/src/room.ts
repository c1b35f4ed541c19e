import {Dimensions} from 'react-native';

/** The width next to the title of the cart banner: the padding of the row, the icon and its gap. */
const SIDES = 64;
/** A chevron or an icon, and its gap. */
const END = 24;
export const TITLE_SIDES = SIDES + END;

const PADDING_BOTTOM = 16;
/** The height of the instalments: bar, amount and date. */
const PARTS = 46;
const LETTERS = 36;
const GAPS = 24;
const BUTTON = 32;
/** On narrower screens, "10 января" takes two lines. */
const NARROW = 336;
const LINE = 18;

/** Returns the height of the cart banner without its title. */
export const getCartBannerRoom = (hasSchedule: boolean) =>
  hasSchedule
    ? {
        size: PADDING_BOTTOM + PARTS + GAPS + BUTTON + (Dimensions.get('window').width < NARROW ? LINE : 0),
        letters: LETTERS,
      }
    : {size: PADDING_BOTTOM, letters: 0};
