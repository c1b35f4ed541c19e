/** The browser's other tabs have the same session. Phones have no tabs. */
export type OtherTabs = {
  /** Says that another token is stored now. */
  readonly tell: () => void;
  /** Hears of it, until the returned function is called. */
  readonly listen: (onChange: () => void) => () => void;
  /** Does what no other tab may do at the same time. */
  readonly alone: (work: () => Promise<void>) => Promise<void>;
};
