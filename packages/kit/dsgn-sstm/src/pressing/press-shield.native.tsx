/** Phones draw their questions themselves, and take no press while a page is on its way. */
export const PressShield = () => null;
