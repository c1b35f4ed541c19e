/** The browser's other tabs, which share the session. Phones have no tabs. */
export type OtherTabs = {
  /** Tells the other tabs that another token is stored now. */
  readonly notifyTokenChanged: () => void;
  /** Calls `onChange` when another tab has changed the token. Returns the function that stops this. */
  readonly subscribe: (onChange: () => void) => () => void;
  /** Runs work that no other tab may do at the same time. */
  readonly runAlone: (work: () => Promise<void>) => Promise<void>;
};
