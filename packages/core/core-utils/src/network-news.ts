/** Who needs the network, who uses it and who watches it stand in different layers: here they hear of each other. */
const makeNews = <News extends readonly unknown[]>() => {
  const listeners = new Set<{readonly hear: (...news: News) => void}>();
  return {
    /** The result ends it. */
    watch: (hear: (...news: News) => void): (() => void) => {
      const listener = {hear};
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    tell: (...news: News): void => {
      for (const {hear} of [...listeners]) hear(...news);
    },
  };
};

/** So long after the internet has returned, what was asked for before may still fail. */
const LATE_MS = 5000;
const AGAIN_MS = 2000;

const reconnection = makeNews();
let returnedAt = Number.NEGATIVE_INFINITY;

/** The internet has returned after a break. */
export const tellReconnection = (): void => {
  returnedAt = performance.now();
  reconnection.tell();
};
export const watchReconnection = reconnection.watch;

/**
 * For what has failed, maybe for want of the internet: acts once, when it returns, or soon if it has just done so. The
 * result ends the waiting: who is gone calls it.
 */
export const onceReconnected = (act: () => void): (() => void) => {
  const isLate = performance.now() - returnedAt < LATE_MS;
  const timer = isLate ? setTimeout(() => end(), AGAIN_MS) : undefined;
  const unwatch = reconnection.watch(() => end());
  const stop = () => {
    clearTimeout(timer);
    unwatch();
  };
  const end = () => {
    stop();
    act();
  };
  return stop;
};

/** A request has ended, with an answer of whatever kind or without one. */
export const {watch: watchRequests, tell: tellRequest} = makeNews<[isAnswered: boolean]>();

let awaited = 0;
const calm = makeNews();

/** Of the requests of screens: whoever would draw an outline waits a moment for an answer that is under way. */
export const awaitAnswer = async <Answer>(answer: Promise<Answer>): Promise<Answer> => {
  awaited += 1;
  try {
    return await answer;
  } finally {
    awaited -= 1;
    if (awaited === 0) calm.tell();
  }
};
export const areAnswersAwaited = (): boolean => awaited > 0;
/** The last of them has come. */
export const watchLastAnswer = calm.watch;
