export type State = {
  /** Went on to the stores. Every other way out is a "no", "back" included. */
  readonly hasGoneOn: boolean;
};
