/** Calls back with the first finding and with every other one; the result ends that. */
export type WatchReachability = (onChange: (isInternetReachable: boolean) => void) => () => void;
