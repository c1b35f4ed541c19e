const listeners = new Set<() => void>();

/** Each touch on the screens below the portal: a phone tells of them only to the view that holds them all. */
export const screenTouches = {
  /** 0 before the first. */
  lastAt: 0,
  tell: () => {
    screenTouches.lastAt = performance.now();
    for (const listener of [...listeners]) listener();
  },
  listen: (listener: () => void) => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
