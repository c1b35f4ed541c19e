/** Browsers don't tell. */
export const isScreenReaderEnabled = (): boolean => false;
