/** Loads pictures that will show soon. Ends when they are there; who can't be had is left out. */
export type PrefetchImages = (urls: readonly string[]) => Promise<void>;
