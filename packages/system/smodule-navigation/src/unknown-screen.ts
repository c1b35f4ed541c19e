import {ErrorMonitor} from '@lmco/smodule-monitoring';

/** Reports a request for a screen that this build doesn't have. The customer stays on the current screen. */
export const reportUnknownScreen = (name: string): void => {
  const error = new Error(`There is no screen ${name}`);
  if (__DEV__) console.warn(error.message);
  ErrorMonitor.captureException(error);
};
