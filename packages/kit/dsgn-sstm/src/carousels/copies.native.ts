import type {KeepKeyboardOut} from './copies.types';

/** Phones lead nobody to what is hidden. */
export const keepKeyboardOut: KeepKeyboardOut = () => {};
