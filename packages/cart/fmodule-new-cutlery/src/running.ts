/** The instances that run. */
export const running = new Set<string>();
