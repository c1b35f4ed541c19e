export const IMAGE_HEIGHT = 240;
/** The window width that the pictures are designed for. */
const DESIGN_WIDTH = 390;

/** In narrower windows the picture shrinks, so that the text in it isn't cut off. */
export const getImageHeight = (windowWidth: number): number =>
  Math.round(IMAGE_HEIGHT * Math.min(1, windowWidth / DESIGN_WIDTH));
