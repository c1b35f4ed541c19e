/** Phones show native dialogs. */
export const AlertHost = () => null;
