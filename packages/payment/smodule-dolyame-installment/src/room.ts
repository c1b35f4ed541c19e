import {Dimensions} from 'react-native';

/** What stands beside the title of the cart's banner: the row's padding, the mark and its gap. */
const SIDES = 64;
/** A chevron or a mark, and its gap. */
const END = 24;
export const TITLE_SIDES = SIDES + END;

const PADDING_BOTTOM = 16;
/** Of the parts: bar, sum and date. */
const PARTS = 46;
const LETTERS = 36;
const GAPS = 24;
const BUTTON = 32;
/** There "10 января" takes two lines. */
const NARROW = 336;
const LINE = 18;

/** Of the cart's banner, without its title. */
export const getCartBannerRoom = (hasSchedule: boolean) =>
  hasSchedule
    ? {
        size: PADDING_BOTTOM + PARTS + GAPS + BUTTON + (Dimensions.get('window').width < NARROW ? LINE : 0),
        letters: LETTERS,
      }
    : {size: PADDING_BOTTOM, letters: 0};
