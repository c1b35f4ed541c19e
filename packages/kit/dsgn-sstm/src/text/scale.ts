import {StyleRuntime} from '@lmco/core-theme';

/** Limits how far texts grow with the system font. Beyond this, prices and buttons no longer fit. */
export const MAX_FONT_SCALE = 1.4;

/**
 * How many times larger than designed the kit's texts are. For heights that must be known before rendering.
 */
export const getFontScale = (): number => Math.min(StyleRuntime.fontScale, MAX_FONT_SCALE);
