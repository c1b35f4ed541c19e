export const IMAGE_HEIGHT = 240;
/** For which width of the window pictures are drawn. */
const DRAWN_FOR = 390;

/** A narrower window shows all of a picture, with the words that stand in it. */
export const getImageHeight = (windowWidth: number): number =>
  Math.round(IMAGE_HEIGHT * Math.min(1, windowWidth / DRAWN_FOR));
