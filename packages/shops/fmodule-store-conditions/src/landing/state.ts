export type State = {
  /** The page's full address; the configuration may name none. */
  readonly link?: string;
};
