export type State =
  | {
      readonly type: 'READY';
      readonly data: {readonly isOlvaPrimeEnabled: boolean; readonly isOruEnabled: boolean};
    }
  /** The features of the bonus programme are disabled. */
  | {readonly type: 'DISABLED'};
