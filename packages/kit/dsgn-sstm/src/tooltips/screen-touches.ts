const listeners = new Set<() => void>();

/**
 * Reports each touch on the screens below the portal. On phones, only the view that contains all screens
 * receives them.
 */
export const screenTouches = {
  /** The time of the last touch, or 0 if there was none. */
  lastAt: 0,
  notify: () => {
    screenTouches.lastAt = performance.now();
    for (const listener of [...listeners]) listener();
  },
  subscribe: (listener: () => void) => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
