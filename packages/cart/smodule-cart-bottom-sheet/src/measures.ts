import {EPaddings} from '@lmco/core-theme';

export const BUTTON_HEIGHT = 48;
/** The gap around the button. */
export const BUTTON_GAP = EPaddings.x6;
