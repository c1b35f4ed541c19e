export type State = {
  /** The running version must be updated before the app may be used. */
  readonly isShouldUpdateByHard: boolean;
  /** There is a newer version that the customer would like to have. */
  readonly isUpdateAdvised: boolean;
  /** When the advice was shown last; nothing until the device has told. */
  readonly lastShow?: number;
};

/** So long the app leaves the customer alone after its advice. */
export const REMIND_AFTER_MS = 7 * 24 * 60 * 60 * 1000;

export const isModalDue = ({isUpdateAdvised, lastShow}: State, now: number): boolean =>
  isUpdateAdvised && lastShow !== undefined && now - lastShow >= REMIND_AFTER_MS;
