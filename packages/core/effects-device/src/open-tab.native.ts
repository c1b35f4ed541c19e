/** Phones have no tabs. */
export const openTab = (_url: string): undefined => undefined;
