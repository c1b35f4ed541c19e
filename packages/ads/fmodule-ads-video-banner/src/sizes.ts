/** Height of a video ad, without the text that may be below it. */
export const DEFAULT_VIDEO_HEIGHT = 194;
export const PERF_VIDEO_BOTTOM_BLOCK_HEIGHT = 48;
