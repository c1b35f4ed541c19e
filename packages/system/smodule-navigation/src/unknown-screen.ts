import {ErrorMonitor} from '@lmco/smodule-monitoring';

/** Somebody asked for a screen that this build doesn't have: the customer stays where they are. */
export const reportUnknownScreen = (name: string): void => {
  const error = new Error(`There is no screen ${name}`);
  if (__DEV__) console.warn(error.message);
  ErrorMonitor.captureException(error);
};
