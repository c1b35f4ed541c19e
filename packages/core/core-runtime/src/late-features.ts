import {keepTrying, type Resolvers, withResolvers} from '@lmco/core-utils';

type Act = () => void;

let load: (() => Promise<unknown>) | undefined;
let coming: Resolvers<void> | undefined;
let waiting: Act[] = [];

/**
 * For the features that the first screen doesn't need. They register as soon as the customer has something to look at, or
 * when somebody asks for what isn't registered yet.
 */
export const regFeaturesLoader = (loadFeatures: () => Promise<unknown>): void => {
  load = loadFeatures;
};

/** As long as it is so, what isn't registered may still come. */
export const areFeaturesMissing = (): boolean => load !== undefined;

/** Tries once to have all features register. Who looks at a page that waits for them can try again. */
export const tryFeatures = async (): Promise<void> => {
  await load?.();
  // Another try may have brought them first.
  if (!load) return;
  load = undefined;
  coming?.resolve();
  coming = undefined;
  const acts = waiting;
  waiting = [];
  for (const act of acts) act();
};

/** Has all features register, however bad the network is; gives nothing once they have. */
export const bringFeatures = (): Promise<void> | undefined => {
  if (!load) return undefined;
  if (!coming) {
    coming = withResolvers();
    void keepTrying(tryFeatures);
  }
  return coming.promise;
};

/** Waits for the features if somebody has asked for them. */
export const awaitFeatures = async (): Promise<void> => coming?.promise;

/** Fails if the features that somebody has asked for can't come now: whoever looks on can be told. */
export const tryAwaitedFeatures = async (): Promise<void> => {
  if (coming) await tryFeatures();
};

/** Acts once all features have registered, without asking for them. */
export const afterFeatures = (act: Act): void => {
  if (load) waiting.push(act);
  else act();
};
