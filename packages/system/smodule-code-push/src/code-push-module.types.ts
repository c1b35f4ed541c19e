/** Possible results when the app checks for an update. */
export const INIT_STATUS = {
  UP_TO_DATE: 'UP_TO_DATE',
  UPDATE_AVAILABLE: 'UPDATE_AVAILABLE',
  FAILED: 'FAILED',
} as const;
export type InitStatus = (typeof INIT_STATUS)[keyof typeof INIT_STATUS];

/**
 * Downloads new code of the app itself. The phone accepts only code that is signed with the key of the build.
 */
export type CodePush = {
  readonly init: () => Promise<InitStatus>;
  readonly download: () => Promise<void>;
  /** Restarts the app with the new code. */
  readonly restart: () => Promise<void>;
};
