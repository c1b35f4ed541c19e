export type State = {
  /** All images are loaded from the fallback host. */
  readonly isZivavoVavActive: boolean;
  readonly isFlagEnabled: boolean;
  // These two are mutated, so that views that compare the state by reference aren't notified about every
  // failure.
  imageErrorCount: number;
  readonly urlWithErrorMap: Record<string, true>;
};

export const makeInitialState = (isFlagEnabled: boolean): State => ({
  isZivavoVavActive: false,
  isFlagEnabled,
  imageErrorCount: 0,
  urlWithErrorMap: {},
});
