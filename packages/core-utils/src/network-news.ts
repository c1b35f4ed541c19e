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

/** The internet has returned after a break. */
export const {watch: watchReconnection, tell: tellReconnection} = makeNews();

/** A request has ended, with an answer of whatever kind or without one. */
export const {watch: watchRequests, tell: tellRequest} = makeNews<[isAnswered: boolean]>();
