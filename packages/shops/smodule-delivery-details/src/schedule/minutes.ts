const MINUTE_MS = 60_000;

type Listener = (now: number) => void;

const listeners = new Set<Listener>();
let timer: ReturnType<typeof setTimeout> | undefined;

const schedule = (): void => {
  timer = setTimeout(
    () => {
      const now = Date.now();
      for (const notify of listeners) notify(now);
      schedule();
    },
    MINUTE_MS - (Date.now() % MINUTE_MS),
  );
};

/**
 * One timer for all labels that depend on the time, so that they change together. It only runs while there
 * are listeners.
 */
export const minutes = {
  /** Calls the listener at once, and at the start of every minute until the returned function is called. */
  subscribe: (listener: Listener): (() => void) => {
    listeners.add(listener);
    if (timer === undefined) schedule();
    listener(Date.now());
    return () => {
      listeners.delete(listener);
      if (listeners.size > 0) return;
      clearTimeout(timer);
      timer = undefined;
    };
  },
};
