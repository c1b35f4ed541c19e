import type {KeepKeyboardOut} from './copies.types';

/** On phones the keyboard doesn't reach hidden elements. */
export const keepKeyboardOut: KeepKeyboardOut = () => {};
