import {keepTrying} from '@lmco/core-utils';

type Act = () => void;

let load: (() => Promise<unknown>) | undefined;
let coming: Promise<void> | undefined;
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

/** Has all features register; gives nothing once they have. */
export const bringFeatures = (): Promise<void> | undefined => {
  if (!load) return undefined;
  coming ??= keepTrying(load).then(() => {
    load = undefined;
    const acts = waiting;
    waiting = [];
    for (const act of acts) act();
  });
  return coming;
};

/** Waits for the features if somebody has asked for them. */
export const awaitFeatures = async (): Promise<void> => coming;

/** Acts once all features have registered, without asking for them. */
export const afterFeatures = (act: Act): void => {
  if (load) waiting.push(act);
  else act();
};
