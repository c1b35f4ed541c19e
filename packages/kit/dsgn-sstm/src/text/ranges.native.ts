import {mapRanges} from './map-ranges';
import type {Ranges} from './ranges.types';

/** A zero-width character that prevents a line break. */
const WORD_JOINER = '\u2060';

export const keepRangesWhole: Ranges['keepRangesWhole'] = text =>
  mapRanges(text, range => range.replace('–', `–${WORD_JOINER}`));
