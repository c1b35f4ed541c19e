/**
 * Calls back with each path at which a bank's page in another tab has led back to the app, until the result is called.
 * Whoever says `true` has taken it: that tab closes. On phones such addresses come as links.
 */
export type WatchReturns = (onReturn: (path: string) => boolean) => () => void;
