export const TILE_HEIGHT = 100;
/** The number of partners with a large tile. They come first. */
export const LARGE_TILES_COUNT = 2;
export const PARTNER_ICON_SIZE = 48;
export const BENEFIT_IMAGE_SIZE = 64;
export const INTRO_PICTURE_SIZE = 132;
