import {EPaddings} from '@lmco/core-theme';

export const BUTTON_HEIGHT = 48;
/** Around the button. */
export const BUTTON_GAP = EPaddings.x6;
