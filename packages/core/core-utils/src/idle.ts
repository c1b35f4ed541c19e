/** Longest wait in ms, for a page that is never idle. */
const MAX_IDLE_WAIT_MS = 2000;

let idle: Promise<void> | undefined;

/**
 * Resolves when the browser is idle, for work that shouldn't slow down a press. If the customer leaves the
 * page, it resolves at once, because the page may not come back. All callers share one promise, because
 * adding the event listeners is slow.
 */
export const whenIdle = async (): Promise<void> => {
  if (typeof requestIdleCallback !== 'function' || document.visibilityState === 'hidden') return;
  idle ??= new Promise(resolve => {
    const resolveIdle = () => {
      cancelIdleCallback(request);
      document.removeEventListener('visibilitychange', resolveIdle);
      window.removeEventListener('pagehide', resolveIdle);
      idle = undefined;
      resolve();
    };
    const request = requestIdleCallback(resolveIdle, {timeout: MAX_IDLE_WAIT_MS});
    document.addEventListener('visibilitychange', resolveIdle);
    window.addEventListener('pagehide', resolveIdle);
  });
  await idle;
};
