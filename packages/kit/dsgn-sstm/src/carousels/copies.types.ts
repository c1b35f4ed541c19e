/** Keeps the keyboard focus out of the row's hidden cards. */
export type ExcludeFromTabOrder = (row: unknown) => void;
