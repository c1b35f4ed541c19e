/** The browser's other tabs have the same session. Phones have no tabs. */
export type OtherTabs = {
  /** Says that another token is stored now. */
  readonly tell: () => void;
  /** Hears of it, until the returned function is called. */
  readonly listen: (onChange: () => void) => () => void;
};
