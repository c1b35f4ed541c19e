export type State = {
  readonly isLoading: boolean;
  /** The last load ended with an error code. */
  readonly isError: boolean;
  readonly userAgent?: string;
  /** Each reload has another one, by which the platform's web view is made anew. */
  readonly key: string;
};
