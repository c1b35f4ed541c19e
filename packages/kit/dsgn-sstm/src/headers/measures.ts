import {constants} from '@lmco/core-theme';

/** Points that a screen's header takes, without the status bar. */
export const HEADER_HEIGHT = constants.headerHeight;

/** On screens with a tall header, the list begins a little before its background ends. */
export const HEADER_BACKGROUND_HEIGHT = 212;
export const LIST_HEADER_MARGIN_TOP = HEADER_BACKGROUND_HEIGHT - 20;
