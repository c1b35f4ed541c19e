/** What the code push service can say when it is asked for news. */
export const INIT_STATUS = {
  UP_TO_DATE: 'UP_TO_DATE',
  UPDATE_AVAILABLE: 'UPDATE_AVAILABLE',
  FAILED: 'FAILED',
} as const;
export type InitStatus = (typeof INIT_STATUS)[keyof typeof INIT_STATUS];

/** Brings new code of the app itself. The phone takes only what is signed with the key of the build. */
export type CodePush = {
  readonly init: () => Promise<InitStatus>;
  readonly download: () => Promise<void>;
  /** Starts the app anew, with the new code. */
  readonly restart: () => Promise<void>;
};
