/** Keeps a keyboard out of the row's hidden cards. */
export type KeepKeyboardOut = (row: unknown) => void;
