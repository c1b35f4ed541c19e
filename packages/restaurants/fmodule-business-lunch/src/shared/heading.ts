import {getFontScale} from '@lmco/dsgn-sstm';

/** With a large font, the name and the minutes don't fit one line, so they are one below the other. */
export const isHeadingWrapped = (): boolean => getFontScale() > 1.2;
