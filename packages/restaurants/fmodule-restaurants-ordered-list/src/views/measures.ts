/**
 * Height of the pictures on the shelf. They are low, so that the list of all restaurants below stays visible.
 */
export const SHELF_COVER_HEIGHT = 88;

/** Height of the screen's header, below the status bar. */
export const HEADER_HEIGHT = 68;

// When the list scrolls, its large title is replaced by a smaller one in the header.
export const MIDDLE_TITLE_FONT_SIZE = 21;
export const MIDDLE_TITLE_LINE_HEIGHT = 28;
/** Scroll offset at which the title in the header starts to appear. */
export const TRIGGER_POSITION = 36;
/** Scroll offset at which that title is fully visible. */
export const STOP_TRIGGER_POSITION = 46;
