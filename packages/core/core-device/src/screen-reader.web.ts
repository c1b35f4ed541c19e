/** Browsers don't reveal this. */
export const isScreenReaderEnabled = (): boolean => false;
