/** A write that never finishes doesn't hold up the modal for longer than this. */
const MAX_WAIT_MS = 5000;

type Deps = {
  readonly subscribe: (callback: () => void) => () => void;
  readonly read: () => Promise<unknown>;
  readonly answer: (isError: boolean) => void;
};

/** Fetches once: when all changes are written, or after a timeout. Returns a function that cancels it. */
export const fetchAfterWrites = ({subscribe, read, answer}: Deps): (() => void) => {
  let isAwaited = true;
  const fetchNow = () => {
    stopWaiting();
    read().then(
      () => isAwaited && answer(false),
      () => isAwaited && answer(true),
    );
  };
  const end = subscribe(fetchNow);
  const timer = setTimeout(fetchNow, MAX_WAIT_MS);
  const stopWaiting = () => {
    end();
    clearTimeout(timer);
  };
  return () => {
    isAwaited = false;
    stopWaiting();
  };
};
