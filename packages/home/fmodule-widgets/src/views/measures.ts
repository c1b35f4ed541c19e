import {EPaddings} from '@lmco/dsgn-sstm';
import type {FeatureWidgetsState} from '../api';

export const PILL_HEIGHT = 34;
export const TILE_SIZE = 56;
export const CAPTION_HEIGHT = 16;

const CLASSIC = EPaddings.x6 + PILL_HEIGHT + EPaddings.x4;
const REDESIGN =
  EPaddings.x8 +
  TILE_SIZE +
  EPaddings.x2 +
  CAPTION_HEIGHT +
  EPaddings.x4 +
  /* up to the next island */ EPaddings.x4;

/** How much of the page's header the row takes above the search. One look stands below it. */
export const WIDGETS_HEIGHT: Readonly<Record<FeatureWidgetsState, number>> = {
  old_widgets: CLASSIC,
  new_widgets: REDESIGN,
  new_widget_bottom: 0,
  new_colored_widgets: REDESIGN,
};
