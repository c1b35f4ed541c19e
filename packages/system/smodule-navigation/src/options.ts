import type {ScreenOptions} from './types';

/** A modal screen over the current one. */
export const modalScreenOptions: ScreenOptions = {presentation: 'modal', animation: 'slide_from_bottom'};

/** A screen over the current one, which stays visible. */
export const transparentScreenOptions: ScreenOptions = {presentation: 'transparentModal', animation: 'fade'};

/** For screens that contain a bottom sheet and animate it themselves. */
export const sheetScreenOptions: ScreenOptions = {presentation: 'transparentModal', animation: 'none'};

/** For white screens. They are white before they render too, not grey like most others. */
export const whiteScreenOptions: ScreenOptions = {isWhite: true};
