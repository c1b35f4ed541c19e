/**
 * Resolves at once: phones write and send outside of the JavaScript thread, and may stop a background app at
 * any time.
 */
export const whenIdle = async (): Promise<void> => {};
