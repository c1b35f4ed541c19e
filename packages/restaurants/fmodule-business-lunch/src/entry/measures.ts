import {getFontScale} from '@lmco/dsgn-sstm';
import {isHeadingWrapped} from '../shared/heading';

/** `small` is a single line with pictures, for screens where lunches are only one of many topics. */
export type Size = 'normal' | 'small';

export const PHOTOS_HEIGHT: Readonly<Record<Size, number>> = {normal: 160, small: 76};
/**
 * Height of the texts, which grows with the system font size. In a `small` card they are beside the pictures.
 */
const TEXTS_HEIGHT: Readonly<Record<Size, number>> = {normal: 112, small: 62};

const LINE_HEIGHT = 20;

export const getComboHeight = (size: Size): number => {
  const textsHeight = TEXTS_HEIGHT[size] * getFontScale();
  if (size === 'small') return Math.max(PHOTOS_HEIGHT.small, textsHeight);
  return PHOTOS_HEIGHT.normal + textsHeight + (isHeadingWrapped() ? LINE_HEIGHT * getFontScale() : 0);
};

const TITLE_HEIGHT = 32;
/** Above the title and around the cards. */
const SHELF_PADDINGS = 44;

/** Height of the whole shelf. Its place is reserved until it loads. */
export const getShelfHeight = (size: Size): number =>
  getComboHeight(size) + TITLE_HEIGHT * getFontScale() + SHELF_PADDINGS;
