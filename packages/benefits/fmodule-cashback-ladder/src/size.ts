import type {State} from './ids';

const PADDING = 16;
const TEXT = 20;
const GAP = 12;
export const PILLS_HEIGHT = 28;
const NOTE_HEIGHT = 24;

/**
 * Returns the size of the ladder's row without the height of its text, or `undefined` if there is no ladder.
 */
export const getLadderSize = ({type, ladder, cart}: State) => {
  if (type !== 'LOADING' && type !== 'LOADED') return undefined;
  const note = cart.hasAlcohol ? NOTE_HEIGHT : 0;
  const size = 2 * PADDING + GAP + PILLS_HEIGHT + note;
  return ladder
    ? {size, letters: note, text: ladder.text}
    : {size: size + TEXT, letters: note + TEXT, text: undefined};
};
