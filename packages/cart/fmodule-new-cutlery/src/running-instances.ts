/** Ids of the running instances. */
export const running = new Set<string>();
