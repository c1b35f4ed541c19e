/** A page that never rests must not keep it for ever. */
const PATIENCE_MS = 2000;

/**
 * Resolves when the browser has nothing better to do: for what must be done, but not in the middle of a press. When the
 * page is left, everything that waits goes on at once, since the page may not come back.
 */
export const whenIdle = (): Promise<void> =>
  new Promise(resolve => {
    if (typeof requestIdleCallback !== 'function' || document.visibilityState === 'hidden') {
      resolve();
      return;
    }
    const goOn = () => {
      cancelIdleCallback(request);
      document.removeEventListener('visibilitychange', goOn);
      window.removeEventListener('pagehide', goOn);
      resolve();
    };
    const request = requestIdleCallback(goOn, {timeout: PATIENCE_MS});
    document.addEventListener('visibilitychange', goOn);
    window.addEventListener('pagehide', goOn);
  });
