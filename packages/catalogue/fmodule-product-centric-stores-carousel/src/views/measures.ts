export const TILE_WIDTH = 80;
export const PICTURE_HEIGHT = 60;
/** Height of the carousel with its title, until it has been measured. */
export const CAROUSEL_HEIGHT = 160;
