/**
 * Calls `onReturn` with each path at which a bank's page in another tab has returned to the app, until the
 * result is called. If `onReturn` returns `true`, the other tab closes. On phones, such URLs arrive as links.
 */
export type WatchBankReturns = (onReturn: (path: string) => boolean) => () => void;
