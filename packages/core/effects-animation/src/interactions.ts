/** A screen that hangs in its transition must not hold back the app. */
const DEFAULT_TIMEOUT_MS = 700;

let running = 0;
const waiting = new Set<() => void>();

const afterNextFrame = (run: () => void): (() => void) => {
  let frame = requestAnimationFrame(() => {
    frame = requestAnimationFrame(run);
  });
  return () => cancelAnimationFrame(frame);
};

const tellWaiting = (): void => {
  if (running > 0) return;
  for (const check of [...waiting]) check();
};

/**
 * Marks the beginning of something that should run smoothly, such as a screen's transition; the function that it
 * gives marks the end. The platform itself no longer keeps count.
 */
export const startInteraction = (): (() => void) => {
  running++;
  let isOver = false;
  return () => {
    if (isOver) return;
    isOver = true;
    running--;
    tellWaiting();
  };
};

/** Runs the task once: when nothing is in motion any more, or when the time is up. */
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
  // A transition asked for in this very moment begins with the next frame.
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
