export const COVER_SIZE = {width: 108, height: 140, radius: 16, margin: 8} as const;
/** Includes the padding of the card. */
export const SHELF_HEIGHT = COVER_SIZE.height + 2 * 16;
