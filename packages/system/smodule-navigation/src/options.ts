import type {ScreenOptions} from './types';

/** A modal screen over the current one. */
export const modalScreenOptions: ScreenOptions = {presentation: 'modal', animation: 'slide_from_bottom'};

/** A screen drawn over the current one, which stays in sight. */
export const transparentScreenOptions: ScreenOptions = {presentation: 'transparentModal', animation: 'fade'};

/** For screens that draw a sheet and move it themselves. */
export const sheetScreenOptions: ScreenOptions = {presentation: 'transparentModal', animation: 'none'};

/** For screens on white: their pages come so, and not in the grey of most others. */
export const whiteScreenOptions: ScreenOptions = {isWhite: true};
