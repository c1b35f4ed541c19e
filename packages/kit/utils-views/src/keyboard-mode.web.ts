import type {SetKeyboardMode} from './keyboard-mode.types';

/** A browser moves the page by itself. */
export const setKeyboardMode: SetKeyboardMode = () => {};
