/**
 * Runs the work while no other browser tab runs work with the same name. The other tabs wait for their turn.
 */
export type WithTabLock = <T>(name: string, work: () => Promise<T>) => Promise<T>;
