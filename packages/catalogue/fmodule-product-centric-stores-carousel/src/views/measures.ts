export const TILE_WIDTH = 80;
export const PICTURE_HEIGHT = 60;
/** The carousel with its title, until it has told its own height. */
export const CAROUSEL_HEIGHT = 160;
