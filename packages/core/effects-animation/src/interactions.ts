/** Limits the wait, in case a screen never ends its transition. */
const DEFAULT_TIMEOUT_MS = 700;

let running = 0;
const waiting = new Set<() => void>();

const afterNextFrame = (run: () => void): (() => void) => {
  let frame = requestAnimationFrame(() => {
    frame = requestAnimationFrame(run);
  });
  return () => cancelAnimationFrame(frame);
};

const runWaitingChecks = (): void => {
  if (running > 0) return;
  for (const check of [...waiting]) check();
};

/**
 * Marks the start of something that must run smoothly, such as a screen transition. Returns the function that
 * marks its end. Needed because React Native no longer tracks interactions itself.
 */
export const startInteraction = (): (() => void) => {
  running++;
  let hasEnded = false;
  return () => {
    if (hasEnded) return;
    hasEnded = true;
    running--;
    runWaitingChecks();
  };
};

/** Runs the task once: when no transition is running, or after the timeout. */
export const runAfterInteractionsWithTimeout = (
  task: () => void,
  timeout: number = DEFAULT_TIMEOUT_MS,
): {readonly cancel: () => void} => {
  let stopFrame = (): void => {};
  const cancel = (): void => {
    clearTimeout(timer);
    stopFrame();
    waiting.delete(check);
  };
  const finish = (): void => {
    cancel();
    task();
  };
  // Wait for the next frame, because a transition requested just now starts with it.
  const check = (): void => {
    stopFrame();
    stopFrame = afterNextFrame(() => {
      if (running === 0) finish();
    });
  };
  const timer = setTimeout(finish, timeout);
  waiting.add(check);
  if (running === 0) check();
  return {cancel};
};
