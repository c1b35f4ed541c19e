/** Phones write and send beside the app's own work, and may stop an app in the background at once: nothing waits. */
export const whenIdle = async (): Promise<void> => {};
