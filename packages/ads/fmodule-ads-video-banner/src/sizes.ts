/** Of an advertisement's video, without the text that may stand below it. */
export const DEFAULT_VIDEO_HEIGHT = 194;
export const PERF_VIDEO_BOTTOM_BLOCK_HEIGHT = 48;
