/** Phones draw their dialogs themselves. */
export const AlertHost = () => null;
