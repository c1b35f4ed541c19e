import {StyleRuntime} from '@lmco/core-theme';

/** A person's larger system font is followed this far: past it, prices and buttons no longer fit their boxes. */
export const MAX_FONT_SCALE = 1.4;

/** How many times larger than drawn the kit's texts are: for whoever knows heights before anything is drawn. */
export const getFontScale = (): number => Math.min(StyleRuntime.fontScale, MAX_FONT_SCALE);
