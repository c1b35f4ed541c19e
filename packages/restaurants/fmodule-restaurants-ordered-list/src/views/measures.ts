/** Of the pictures in the shelf: it stands above all restaurants, and lets them come into sight. */
export const SHELF_COVER_HEIGHT = 88;

/** Of the screen's bar, below the status bar. */
export const HEADER_HEIGHT = 68;

// The large title of the list gives way to one in the bar.
export const MIDDLE_TITLE_FONT_SIZE = 21;
export const MIDDLE_TITLE_LINE_HEIGHT = 28;
/** Scrolled so far, the bar's title begins to show, */
export const TRIGGER_POSITION = 36;
/** and is all there. */
export const STOP_TRIGGER_POSITION = 46;
