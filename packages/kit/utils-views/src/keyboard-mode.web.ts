import type {SetKeyboardMode} from './keyboard-mode.types';

/** Browsers handle this by themselves. */
export const setKeyboardMode: SetKeyboardMode = () => {};
