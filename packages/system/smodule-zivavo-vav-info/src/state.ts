export type State = {
  /** Every picture comes from the other host. */
  readonly isZivavoVavActive: boolean;
  readonly isFlagEnabled: boolean;
  // These two change inside the record: views that compare records don't hear of every failure.
  imageErrorCount: number;
  readonly urlWithErrorMap: Record<string, true>;
};

export const makeInitialState = (isFlagEnabled: boolean): State => ({
  isZivavoVavActive: false,
  isFlagEnabled,
  imageErrorCount: 0,
  urlWithErrorMap: {},
});
