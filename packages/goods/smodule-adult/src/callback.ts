type Callback = () => void;

let current: Callback | undefined;

/** What follows a check that was asked for outside of updates. One at a time, as there is one dialog. */
export const setAdultModuleCallback = (callback: Callback | undefined): void => {
  current = callback;
};

export const getAdultModuleCallback = (): Callback | undefined => current;

/** It is forgotten first: what it does may ask again. */
export const runAdultModuleCallback = (): void => {
  const callback = current;
  current = undefined;
  callback?.();
};
