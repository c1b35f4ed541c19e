import {constants} from '@lmco/core-theme';

/** The height of a screen's header in points, without the status bar. */
export const HEADER_HEIGHT = constants.headerHeight;

/** On screens with a tall header, the list starts a little above the end of the header's background. */
export const HEADER_BACKGROUND_HEIGHT = 212;
export const LIST_HEADER_MARGIN_TOP = HEADER_BACKGROUND_HEIGHT - 20;
