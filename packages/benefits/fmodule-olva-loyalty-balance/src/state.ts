export type State = {
  /** This sheet has requested a new balance, and the response hasn't arrived yet. */
  readonly isBalanceRequested: boolean;
  /** The customer isn't a member, so the registration replaces this sheet. That must happen only once. */
  readonly isOpeningRegistration: boolean;
};
