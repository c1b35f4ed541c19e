export type State = {
  /** This sheet has asked for a new balance, and the answer hasn't come. */
  readonly isBalanceAsked: boolean;
  /** Turned out to be nobody's: the sheet gives way to joining, and does so once. */
  readonly isLeaving: boolean;
};
