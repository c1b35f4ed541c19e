import {EPaddings} from '@lmco/dsgn-sstm';
import type {FeatureWidgetsState} from '../api';

export const PILL_HEIGHT = 34;
export const TILE_SIZE = 56;
export const CAPTION_HEIGHT = 16;

const CLASSIC_HEIGHT = EPaddings.x6 + PILL_HEIGHT + EPaddings.x4;
const REDESIGN_HEIGHT =
  EPaddings.x8 +
  TILE_SIZE +
  EPaddings.x2 +
  CAPTION_HEIGHT +
  EPaddings.x4 +
  /* gap to the next card */ EPaddings.x4;

/** Height that the row takes in the screen's header above the search. One design is below the search. */
export const WIDGETS_HEIGHT: Readonly<Record<FeatureWidgetsState, number>> = {
  old_widgets: CLASSIC_HEIGHT,
  new_widgets: REDESIGN_HEIGHT,
  new_widget_bottom: 0,
  new_colored_widgets: REDESIGN_HEIGHT,
};
