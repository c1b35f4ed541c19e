export type State = {
  /** The customer must update the app before they can use it. */
  readonly isShouldUpdateByHard: boolean;
  /** There is a newer version that is recommended to the customer. */
  readonly isUpdateAdvised: boolean;
  /** When the recommendation was last shown. Missing until this has been read from the device. */
  readonly lastShow?: number;
};

/** The pause between two recommendations. */
export const REMIND_AFTER_MS = 7 * 24 * 60 * 60 * 1000;

export const isModalDue = ({isUpdateAdvised, lastShow}: State, now: number): boolean =>
  isUpdateAdvised && lastShow !== undefined && now - lastShow >= REMIND_AFTER_MS;
