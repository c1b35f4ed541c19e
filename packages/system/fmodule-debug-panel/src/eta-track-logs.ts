let timeToLoadEta: number | undefined;

/**
 * Measures how long the customer waits for the estimated delivery time. Only one measurement runs at a time.
 */
export const etaTrackLogs = {
  track: (startTime: number): void => {
    timeToLoadEta ??= startTime;
  },
  unTrack: (): void => {
    timeToLoadEta = undefined;
  },
  /** Ends the measurement. Returns `undefined` if none was running. */
  getTime: (now: number): number | undefined => {
    const startTime = timeToLoadEta;
    timeToLoadEta = undefined;
    return startTime === undefined ? undefined : now - startTime;
  },
};
