const starts = new Map<string, number>();

/** Measures how long a task takes: `TimeTracker.start('parse')`, `TimeTracker.end('parse')`. */
export const TimeTracker = {
  start: (name: string): void => {
    starts.set(name, performance.now());
  },
  /** Returns the milliseconds since the start, or `undefined` if there was none. */
  end: (name: string): number | undefined => {
    const start = starts.get(name);
    starts.delete(name);
    return start === undefined ? undefined : performance.now() - start;
  },
};
