export type Announcer = {
  /** Has the screen reader say a text; queued, it waits for what is being said. */
  readonly announce: (text: string, isQueued: boolean) => void;
  readonly isScreenReaderEnabled: () => Promise<boolean>;
};
