/**
 * Preloads pictures that will be shown soon. Resolves when they have loaded. Pictures that fail are skipped.
 */
export type PrefetchImages = (urls: readonly string[]) => Promise<void>;
