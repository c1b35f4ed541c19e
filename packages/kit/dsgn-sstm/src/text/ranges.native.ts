import {mapRanges} from './map-ranges';
import type {Ranges} from './ranges.types';

/** Takes no room, and joins what stands beside it. */
const JOINER = '\u2060';

export const keepRangesWhole: Ranges['keepRangesWhole'] = text =>
  mapRanges(text, range => range.replace('–', `–${JOINER}`));
