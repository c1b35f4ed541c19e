export type State =
  | {
      readonly type: 'READY';
      readonly data: {readonly isOlvaPrimeEnabled: boolean; readonly isOruEnabled: boolean};
    }
  /** While the programme's features are switched off. */
  | {readonly type: 'DISABLED'};
