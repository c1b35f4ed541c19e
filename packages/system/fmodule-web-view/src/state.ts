export type State = {
  readonly isLoading: boolean;
  /** The last load ended with an error code. */
  readonly isError: boolean;
  readonly userAgent?: string;
  /** Changes with each reload, so that the platform's web view mounts again. */
  readonly key: string;
};
