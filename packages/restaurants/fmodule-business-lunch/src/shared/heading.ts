import {getFontScale} from '@lmco/dsgn-sstm';

/** Name and minutes stand below each other where large letters leave no room for both in a line. */
export const isHeadingWrapped = (): boolean => getFontScale() > 1.2;
