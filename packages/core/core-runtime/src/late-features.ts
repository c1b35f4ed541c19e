import {type Resolvers, retryUntilSuccess, withResolvers} from '@lmco/core-utils';

type Act = () => void;

let load: (() => Promise<unknown>) | undefined;
let coming: Resolvers<void> | undefined;
let waiting: Act[] = [];

/**
 * Sets the function that registers all features that the first screen doesn't need. It runs soon after the
 * first screen is shown, or earlier if a module or effect isn't registered yet.
 */
export const regFeaturesLoader = (loadFeatures: () => Promise<unknown>): void => {
  load = loadFeatures;
};

/**
 * Whether the late features are still missing. Until they have loaded, an unknown module or effect may still
 * be registered.
 */
export const areLateFeaturesMissing = (): boolean => load !== undefined;

/** Tries once to load all late features. A screen that waits for them can offer a retry. */
export const tryLoadingLateFeatures = async (): Promise<void> => {
  await load?.();
  // A parallel attempt may have finished first.
  if (!load) return;
  load = undefined;
  coming?.resolve();
  coming = undefined;
  const acts = waiting;
  waiting = [];
  for (const act of acts) act();
};

/** Loads all late features and retries until it succeeds. Returns `undefined` if they have loaded already. */
export const loadLateFeatures = (): Promise<void> | undefined => {
  if (!load) return undefined;
  if (!coming) {
    coming = withResolvers();
    void retryUntilSuccess(tryLoadingLateFeatures);
  }
  return coming.promise;
};

/** Waits for the late features if they have been requested. */
export const waitForLateFeatures = async (): Promise<void> => coming?.promise;

/** Rejects if the requested features can't be loaded now, so that the screen can show an error. */
export const retryRequestedFeatures = async (): Promise<void> => {
  if (coming) await tryLoadingLateFeatures();
};

/** Runs the function when all late features have loaded. Doesn't start loading them. */
export const runAfterLateFeatures = (act: Act): void => {
  if (load) waiting.push(act);
  else act();
};
