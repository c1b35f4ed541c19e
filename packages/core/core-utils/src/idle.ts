/** A page that never rests must not keep it for ever. */
const PATIENCE_MS = 2000;

let idle: Promise<void> | undefined;

/**
 * Resolves when the browser has nothing better to do: for what must be done, but not in the middle of a press. When the
 * page is left, everything that waits goes on at once, since the page may not come back. To listen for that is dear, and
 * each press brings several who wait: they do it together.
 */
export const whenIdle = async (): Promise<void> => {
  if (typeof requestIdleCallback !== 'function' || document.visibilityState === 'hidden') return;
  idle ??= new Promise(resolve => {
    const goOn = () => {
      cancelIdleCallback(request);
      document.removeEventListener('visibilitychange', goOn);
      window.removeEventListener('pagehide', goOn);
      idle = undefined;
      resolve();
    };
    const request = requestIdleCallback(goOn, {timeout: PATIENCE_MS});
    document.addEventListener('visibilitychange', goOn);
    window.addEventListener('pagehide', goOn);
  });
  await idle;
};
