import {getFontScale} from '@lmco/dsgn-sstm';
import {isHeadingWrapped} from '../shared/heading';

/** Where lunches are one thing among many, a card is but a line with pictures. */
export type Size = 'normal' | 'small';

export const PHOTOS_HEIGHT: Readonly<Record<Size, number>> = {normal: 160, small: 76};
/** Of the words, which grow with a larger system font: in a line they stand beside the pictures. */
const WORDS_HEIGHT: Readonly<Record<Size, number>> = {normal: 112, small: 62};

const LINE_HEIGHT = 20;

export const getComboHeight = (size: Size): number => {
  const words = WORDS_HEIGHT[size] * getFontScale();
  if (size === 'small') return Math.max(PHOTOS_HEIGHT.small, words);
  return PHOTOS_HEIGHT.normal + words + (isHeadingWrapped() ? LINE_HEIGHT * getFontScale() : 0);
};

const TITLE_HEIGHT = 32;
/** Above the title, and around the cards. */
const PADDINGS = 44;

/** Of the whole shelf: its place is kept until it comes. */
export const getShelfHeight = (size: Size): number =>
  getComboHeight(size) + TITLE_HEIGHT * getFontScale() + PADDINGS;
