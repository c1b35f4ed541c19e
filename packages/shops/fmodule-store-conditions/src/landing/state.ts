export type State = {
  /** Full URL of the page. Missing if the configuration has none. */
  readonly link?: string;
};
