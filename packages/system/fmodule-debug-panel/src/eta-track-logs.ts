let timeToLoadEta: number | undefined;

/** How long the customer waits for the delivery estimate. One measurement runs at a time. */
export const etaTrackLogs = {
  track: (startTime: number): void => {
    timeToLoadEta ??= startTime;
  },
  unTrack: (): void => {
    timeToLoadEta = undefined;
  },
  /** Ends the measurement; nothing when none runs. */
  getTime: (now: number): number | undefined => {
    const startTime = timeToLoadEta;
    timeToLoadEta = undefined;
    return startTime === undefined ? undefined : now - startTime;
  },
};
