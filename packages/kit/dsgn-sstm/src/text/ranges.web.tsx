import {mapRanges} from './map-ranges';
import type {Ranges} from './ranges.types';

const WHOLE = {whiteSpace: 'nowrap'} as const;

/** By a style: people copy and search for what they see, and a joiner would be a letter more. */
export const keepRangesWhole: Ranges['keepRangesWhole'] = text =>
  mapRanges(text, (range, key) => (
    <span key={key} style={WHOLE}>
      {range}
    </span>
  ));
