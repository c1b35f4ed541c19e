import {mapRanges} from './map-ranges';
import type {Ranges} from './ranges.types';

const NO_WRAP = {whiteSpace: 'nowrap'} as const;

/**
 * Uses a style instead of a joiner character, which would be part of copied text and break the browser's
 * search.
 */
export const keepRangesWhole: Ranges['keepRangesWhole'] = text =>
  mapRanges(text, (range, key) => (
    <span key={key} style={NO_WRAP}>
      {range}
    </span>
  ));
