/** Of an advertisement's video, without the text that may stand below it. */
export const DEFAULT_VIDEO_HEIGHT = 194;
