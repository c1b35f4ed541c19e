let resolveFinish: () => void = () => {};
const finish = new Promise<void>(resolve => {
  resolveFinish = resolve;
});

/** Resolves when the shared services have started. For code that must not run before. */
export const waitForStartupFinish = (): Promise<void> => finish;

export const notifyStartupFinished = (): void => resolveFinish();
